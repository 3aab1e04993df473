using NetWork;
using Prof;

public interface ILinkCodeAccountBinder
{
    void Init(INet net, IProfileManager profileManager);
}

/// <summary>Moves an account to another device by a code. No window asks for one yet.</summary>
public sealed class LinkCodeAccountBinder : ILinkCodeAccountBinder
{
    public static ILinkCodeAccountBinder Inst { get; } = new LinkCodeAccountBinder();

    public void Init(INet net, IProfileManager profileManager) { }
}
