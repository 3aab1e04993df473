using NetWork;

namespace Clans;

/// <summary>The category of a chat entry (block). Not used by the game: all entries have the category <c>DEFAULT</c>.</summary>
public enum eBlockType { DEFAULT = 0, _END = 1 }

/// <summary>One entry (block) of a clan's chat: a message, or something that has happened in the clan.</summary>
public interface IBlock
{
    /// <summary>Assigned by the clan's room. A newer entry has a higher id.</summary>
    uint pr_Id { get; }

    DateTime pr_CreateTime { get; }

    /// <summary>User id of the player who has written the message or caused the event.</summary>
    string pr_AuthorUserId { get; }

    /// <summary>User id of the other player whom the event concerns; empty if there is none.</summary>
    string pr_ReceiverUserId { get; }

    eBlockType pr_BlockType { get; }
    eMessageType pr_MessageType { get; }

    /// <summary>Returns null and reports an error if the entry is of another type.</summary>
    T? To<T>() where T : Block;

    NetMessage Serialize();
    void Serialize(IDataObject dataObject, uint id, DateTime createTime);

    /// <summary>Size of the stored form in bytes. Only set on the host.</summary>
    uint pr_BlockSize { get; }

    /// <summary>False for entries that are only kept in memory, while the clan's room is running.</summary>
    bool pr_IsSaveble { get; }
}
