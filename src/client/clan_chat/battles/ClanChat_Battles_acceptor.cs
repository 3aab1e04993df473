/// <summary>The member who has accepted a challenge: he opens the battle's room and tells the clan its name.</summary>
public sealed class ClanChat_Battles_acceptor
{
    const string ROOM = "game_room";

    /// <summary>Seconds that the challenger is waited for.</summary>
    const float PATIENCE = 15;

    readonly uint m_BlockId;
    readonly int m_arenaNum;
    readonly InputHold m_Hold = new(ClanBattle.ROOM_LOCK);

    /// <param name="blockId">The challenge in the chat.</param>
    /// <param name="arenaNum">The challenger's.</param>
    public ClanChat_Battles_acceptor(uint blockId, int arenaNum, ICoroutineManager coroutineManager)
    {
        (m_BlockId, m_arenaNum) = (blockId, arenaNum);
        GameFinder.CreateDuel(true, false, ROOM, PATIENCE, coroutineManager, OnRoomCreated, FindComplete);
    }

    void OnRoomCreated(string battleRoomName) => ClansManager.Inst.pr_ClanDynamic?.SendFriendlyBattleBattleRoom(m_BlockId, battleRoomName, null);

    void FindComplete(bool isSuccess, IGameRoomWrapper? roomWrapper, IWatchRoomWrapper? watchWrapper)
    {
        if (!m_Hold.Release() || !isSuccess || roomWrapper is null)
        {
            roomWrapper?.Dispose();
            ClansManager.Inst.pr_ClanDynamic?.SendFriendlyBattleCancel(null);
            TextHintsManager.Tell(ClanBattle.OFF);
            return;
        }
        ClanBattle.Enter(m_BlockId, roomWrapper, m_arenaNum);
        QuestsManager.Inst.IncQuestCounter(eQuest.Q_EXPERIENCE_EXCHANGE, 1);
    }
}
