namespace GameModel;

/// <summary>Generates the ids of one battle's deck slots, cards, special cells, card effects and holiday objects.</summary>
public interface IIdGenerator
{
    int Get();
    IIdGenerator CloneMe(int revisionNum);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize();
}

/// <summary>Generates consecutive ids, beginning with 0.</summary>
public sealed class IdGenerator : IIdGenerator
{
    public enum eMsg
    {
        CURRENT_ID,
    }

    readonly int m_RevisionNum = 1;
    int m_CurrentId;

    public IdGenerator()
    {
    }

    public IdGenerator(NetMessage msgBase) => m_CurrentId = msgBase.To<eMsg>().GetInt(eMsg.CURRENT_ID);

    IdGenerator(int revisionNum, int currentId) => (m_RevisionNum, m_CurrentId) = (revisionNum, currentId);

    public int Get() => m_CurrentId++;
    public IIdGenerator CloneMe(int revisionNum) => new IdGenerator(revisionNum, m_CurrentId);
    public bool IsCorrectRevision(int revisionNum) => m_RevisionNum == revisionNum;

    public NetMessage Serialize()
    {
        var msg = NetMessage.CreateMessage<eMsg>();
        msg.Set(eMsg.CURRENT_ID, m_CurrentId);
        return msg;
    }
}
