using Quillmark.Documents;

namespace NetWork;

public partial class PIONetwork
{
    public interface IPackageValidator
    {
        bool IsCorrectPackage(DocumentValue[] args);
    }

    /// <summary>Every message of a room carries the next number; a gap means that something was lost.</summary>
    public sealed class PackageValidator(uint counterStart) : IPackageValidator
    {
        uint m_PackageCounter = counterStart;

        public bool IsCorrectPackage(DocumentValue[] args)
        {
            m_PackageCounter++;
            return args.Length > 0 && args[0].TryGet(out uint counter) && counter == m_PackageCounter;
        }
    }
}
