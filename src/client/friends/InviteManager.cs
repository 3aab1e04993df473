using NetWork;

public interface IInviteManager
{
    void Init(INet net);
}

/// <summary>Friends' invitations to a battle. None can come yet.</summary>
public sealed class InviteManager : IInviteManager
{
    public static IInviteManager Inst { get; } = new InviteManager();

    public void Init(INet net) { }
}
