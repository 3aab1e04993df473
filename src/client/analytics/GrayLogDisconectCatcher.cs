using JXAnalitics;
using NetWork;

/// <summary>Reports each loss of the connection to <see cref="ExtSysLog"/>: which room was reconnecting at the beginning, and how long the loss lasted.</summary>
public sealed class GrayLogDisconectCatcher
{
    DateTime? m_DisconnectTime;

    public void Disconnect()
    {
        if (m_DisconnectTime is not null)
            return;
        m_DisconnectTime = Clock.UtcNow;
        var rooms = (Net.GetInst()?.GetRooms() ?? []).Select(static room => (Type: room.pr_ConnectInfo.pr_RoomType, State: room.GetState())).ToArray();
        var problemRoom = rooms.LastOrDefault(static room => room.State == eRoomState.RECONNECTING).Type ?? "NONE";
        JX_TestAnalytic.Inst.LogShowNoConnection(problemRoom, string.Concat(rooms.Select(static room => $"{room.Type} - {room.State}, ")));
    }

    public void Connect()
    {
        if (m_DisconnectTime is not { } disconnectTime)
            return;
        m_DisconnectTime = null;
        JX_TestAnalytic.Inst.LogHideNoConnection((Clock.UtcNow - disconnectTime).TotalSeconds);
    }
}
