using NetWork;

namespace GameRoom;

/// <summary>
/// The battle does not take place: a player or the owner's settings have not arrived in time, or the owner has cancelled the
/// battle. The players in the room, and users who join it later, are told that the room is busy.
/// </summary>
public sealed class State_WaitingOpponentTimeOut() : BaseState(eGameRoomStates.WAITING_OPPONENT_TIMEOUT)
{
    protected override void Init_w()
    {
        base.Init_w();
        using var stage = new Stage(GetContext(), eServerLogicProfilerStage.STATE_WAITINGOPPONENTTIMEOUT_INIT);
        OnReconnectPlayer(ePlayer.PLAYER_1);
        OnReconnectPlayer(ePlayer.PLAYER_2);
    }

    public override void OnReconnectPlayer(ePlayer playerType)
    {
        if (GetContext().pr_PlayersManager.GetPlayer(playerType) is { } player)
            Messages.SendRoomIsBussy(player);
    }

    public override void OnJoinPlayer(IPlayer player) => Messages.SendRoomIsBussy(player);
}
