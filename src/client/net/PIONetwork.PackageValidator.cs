using Quillmark.Documents;

namespace NetWork;

public partial class PIONetwork
{
    /// <summary>Checks that no message of a room was lost.</summary>
    public interface IPackageValidator
    {
        bool IsCorrectPackage(DocumentValue[] args);
    }

    /// <summary>Checks that the numbers of a room's messages are consecutive.</summary>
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
