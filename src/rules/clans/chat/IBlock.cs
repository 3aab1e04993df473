using NetWork;

namespace Clans;

public enum eBlockType { DEFAULT = 0, _END = 1 }

/// <summary>One event in a clan's chat.</summary>
public interface IBlock
{
    /// <summary>Rises along the chain. The clan's room gives it, as it gives the time.</summary>
    uint pr_Id { get; }

    DateTime pr_CreateTime { get; }

    /// <summary>Who acted.</summary>
    string pr_AuthorUserId { get; }

    /// <summary>Whom it was aimed at; empty for nobody.</summary>
    string pr_ReceiverUserId { get; }

    eBlockType pr_BlockType { get; }
    eMessageType pr_MessageType { get; }

    /// <summary>Null, with a report, for a block of another kind.</summary>
    T? To<T>() where T : Block;

    NetMessage Serialize();
    void Serialize(IDataObject dataObject, uint id, DateTime createTime);

    /// <summary>Of the stored form; 0 for what was never stored.</summary>
    uint pr_BlockSize { get; }

    /// <summary>Others live only while their room does.</summary>
    bool pr_IsSaveble { get; }
}
