namespace DebugModelSystem;

/// <summary>Receives the players' actions in a battle, for debugging.</summary>
public interface IUsersActionsRecorder
{
    void StartBattle(NetMessage initDataMsg);
    void PushPlayerReady(ePlayer player, NetMessage msg);
    void PushMoveCommand(ePlayer player, NetMessage msg);
    void PushCardToStackNext(ePlayer player, NetMessage msg);
    void UseUlt(ePlayer player, NetMessage msg);
}

/// <summary>A recorder that records nothing.</summary>
public sealed class UsersActionsRecorcer_fake : IUsersActionsRecorder
{
    public void StartBattle(NetMessage initDataMsg) { }
    public void PushPlayerReady(ePlayer player, NetMessage msg) { }
    public void PushMoveCommand(ePlayer player, NetMessage msg) { }
    public void PushCardToStackNext(ePlayer player, NetMessage msg) { }
    public void UseUlt(ePlayer player, NetMessage msg) { }
}
