namespace GameModel;

/// <summary>The cards that have already moved in this player turn.</summary>
public interface ILockedCardsManager
{
    bool IsLocked(int cardId);
    void Lock(int cardId);
    void UnlockAll();
    ILockedCardsManager CloneMe(int revisionNum);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize();
}
