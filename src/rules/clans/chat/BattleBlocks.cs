using BattleArhive;

namespace Clans;

// The stages of a friendly battle, which replace one another under one id, and shared replays.

public sealed class BlockFriendlyBattleRequest(string author, int arena) : Block(eMessageType.FRIENDLY_BATTLE_REQUEST, author)
{
    int m_Arena = arena;

    public int pr_Arena => m_Arena;
    protected override void Fields(RecordForm form) => form.Int(0, "arena", ref m_Arena);
}

public sealed class BlockFriendlyBattleCancel(string author) : Block(eMessageType.FRIENDLY_BATTLE_CANCEL, author);

/// <param name="battleRoomId">Empty until the one who accepted has opened the room.</param>
public sealed class BlockFriendlyBattleStarting(string author, string receiver, string battleRoomId, int arena) : Block(eMessageType.FRIENDLY_BATTLE_STARTING, author, receiver)
{
    string m_BattleRoomId = battleRoomId;
    bool m_IsReadyAuthor, m_IsReadyOpponent;
    int m_Arena = arena;

    public string pr_BattleRoomId => m_BattleRoomId;
    public int pr_Arena => m_Arena;
    public bool pr_IsPlayersReady => m_IsReadyAuthor && m_IsReadyOpponent;
    public void SetReadyAuthor() => m_IsReadyAuthor = true;
    public void SetReadyOpponent() => m_IsReadyOpponent = true;

    protected override void Fields(RecordForm form)
    {
        form.Text(0, "battle_room_id", ref m_BattleRoomId);
        form.Bool(1, "is_ready_author", ref m_IsReadyAuthor);
        form.Bool(2, "is_ready_opponent", ref m_IsReadyOpponent);
        form.Int(3, "arena", ref m_Arena);
    }
}

public sealed class BlockFriendlyBattleProcess(string author, string receiver, string battleRoomId) : Block(eMessageType.FRIENDLY_BATTLE_PROCESS, author, receiver)
{
    string m_BattleRoomId = battleRoomId;
    int m_ViewersCount;

    public string pr_BattleRoomId => m_BattleRoomId;
    public int pr_ViewersCount => m_ViewersCount;
    public void IncViewersCount() => m_ViewersCount++;
    public void DecViewersCount() => m_ViewersCount = Math.Max(m_ViewersCount - 1, 0);

    protected override void Fields(RecordForm form)
    {
        form.Text(0, "battle_room_id", ref m_BattleRoomId);
        form.Int(1, "views", ref m_ViewersCount);
    }
}

public sealed class BlockFriendlyBattleResult(string author, string receiver, IBattleRecord battleRecord) : Block(eMessageType.FRIENDLY_BATTLE_RESULT, author, receiver)
{
    IBattleRecord m_BattleRecord = battleRecord;
    int m_ViewsCount;

    public IBattleRecord pr_BattleRecord => m_BattleRecord;
    public int pr_ViewsCount => m_ViewsCount;
    public void IncViewsCount() => m_ViewsCount++;

    protected override void Fields(RecordForm form)
    {
        form.Record(0, "header", ref m_BattleRecord);
        form.Int(1, "views", ref m_ViewsCount);
    }
}

public sealed class BlockBattleShare(string author, IBattleRecord battleRecord, string message) : Block(eMessageType.BATTLE_SHARE, author)
{
    IBattleRecord m_BattleRecord = battleRecord;
    int m_ViewsCount;
    string m_Message = message;

    public IBattleRecord pr_BattleRecord => m_BattleRecord;
    public int pr_ViewsCount => m_ViewsCount;
    public string pr_Message => m_Message;
    public void IncViewsCount() => m_ViewsCount++;

    protected override void Fields(RecordForm form)
    {
        form.Record(0, "header", ref m_BattleRecord);
        form.Int(1, "views", ref m_ViewsCount);
        form.Text(2, "msg", ref m_Message);
    }
}
