namespace GameModel;

/// <summary>The cards that the player has already moved in his current turn. He can't move them again before the turn ends.</summary>
public interface ILockedCardsManager
{
    bool IsLocked(int cardId);
    void Lock(int cardId);
    void UnlockAll();
    ILockedCardsManager CloneMe(int revisionNum);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize();
}

/// <summary>Stores the ids of the cards that the player has already moved in his current turn.</summary>
public sealed class LockedCardsManager : ILockedCardsManager
{
    public enum eMsg
    {
        LOCKED_IDS,
    }

    readonly int m_RevisionNum = 1;
    readonly List<int> m_LockedIds = [];

    public LockedCardsManager()
    {
    }

    public LockedCardsManager(NetMessage msgBase)
    {
        foreach (var id in msgBase.To<eMsg>().GetNetArray(eMsg.LOCKED_IDS) ?? NetMessage.CreateArray())
            Lock(id.ToInt());
    }

    LockedCardsManager(int revisionNum, List<int> lockedIds) => (m_RevisionNum, m_LockedIds) = (revisionNum, [.. lockedIds]);

    public bool IsLocked(int cardId) => m_LockedIds.Contains(cardId);

    public void Lock(int cardId)
    {
        if (!IsLocked(cardId))
            m_LockedIds.Add(cardId);
    }

    public void UnlockAll() => m_LockedIds.Clear();
    public ILockedCardsManager CloneMe(int revisionNum) => new LockedCardsManager(revisionNum, m_LockedIds);
    public bool IsCorrectRevision(int revisionNum) => m_RevisionNum == revisionNum;

    public NetMessage Serialize()
    {
        var msg = NetMessage.CreateMessage<eMsg>();
        var ids = msg.CreateNetArray(eMsg.LOCKED_IDS);
        foreach (var id in m_LockedIds)
            ids.Add(id);
        return msg;
    }
}
