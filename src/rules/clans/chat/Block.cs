using System.Text;
using BattleArhive;
using NetWork;
using Season;

namespace Clans;

/// <summary>
/// Base class of the entries (blocks) of a clan's chat, such as messages, notices and challenges. Subclasses list their own
/// fields in <c>Fields</c>.
/// </summary>
public abstract class Block(eMessageType messageType, string authorUserId, string receiverUserId = "") : DataRecord, IBlock
{
    public enum eKey
    {
        ID = 0,
        CREATE_TIME = 1,
        AUTHOR_USER_ID = 2,
        RECEIVER_USER_ID = 3,
        BLOCK_TYPE = 4,
        MESSAGE_TYPE = 5,
        BODY = 6,
    }

    uint m_Id;
    DateTime m_CreateTime;

    /// <summary>True if the clan's room has added the entry to the chat and given it an id and a time.</summary>
    bool m_IsPrimaryInit;

    public uint pr_Id => CheckPlaced(m_Id, "pr_Id");
    public DateTime pr_CreateTime => CheckPlaced(m_CreateTime, "pr_CreateTime");
    public string pr_AuthorUserId { get; private set; } = authorUserId;
    public string pr_ReceiverUserId { get; private set; } = receiverUserId;
    public eBlockType pr_BlockType { get; private set; }
    public eMessageType pr_MessageType => messageType;
    public uint pr_BlockSize { get; private set; }

    public bool pr_IsSaveble => messageType is not (eMessageType.FRIENDLY_BATTLE_CANCEL or eMessageType.FRIENDLY_BATTLE_PROCESS
        or eMessageType.FRIENDLY_BATTLE_REQUEST or eMessageType.FRIENDLY_BATTLE_STARTING);

    T CheckPlaced<T>(T value, string name)
    {
        Assert.Check(m_IsPrimaryInit, $"Block.{name} m_IsPrimaryInit");
        return value;
    }

    public T? To<T>() where T : Block
    {
        Assert.Check(this is T, "Block.To Incorrect cast");
        return this as T;
    }

    /// <summary>Sets the id and the time that the clan's room has assigned to this entry.</summary>
    public void Place(uint id, DateTime createTime) => (m_Id, m_CreateTime, m_IsPrimaryInit) = (id, createTime, true);

    public override NetMessage Serialize()
    {
        var msg = new Msg<eKey>();
        if (m_IsPrimaryInit)
        {
            msg.Set(eKey.ID, m_Id);
            msg.Set(eKey.CREATE_TIME, m_CreateTime.Ticks);
        }
        msg.Set(eKey.AUTHOR_USER_ID, pr_AuthorUserId);
        if (pr_ReceiverUserId.Length > 0)
            msg.Set(eKey.RECEIVER_USER_ID, pr_ReceiverUserId);
        msg.Set(eKey.BLOCK_TYPE, pr_BlockType);
        msg.Set(eKey.MESSAGE_TYPE, messageType);
        msg.Set(eKey.BODY, base.Serialize());
        return msg;
    }

    public void Serialize(IDataObject dataObject, uint id, DateTime createTime)
    {
        dataObject.Add("id", id);
        dataObject.Add("crtt", createTime);
        dataObject.Add("auid", pr_AuthorUserId);
        if (pr_ReceiverUserId.Length > 0)
            dataObject.Add("ruid", pr_ReceiverUserId);
        if (pr_BlockType != eBlockType.DEFAULT)
            dataObject.Add("blot", BlockTypeEnumConvert.ToString(pr_BlockType));
        dataObject.Add("mest", MessageTypeEnumConvert.ToString(messageType));
        SerializeToDataObject(dataObject.GetDataObjOrCreate("body"));
        // The size itself is part of the measured text. During the measurement, the longest possible number takes its place.
        dataObject.Add("size", uint.MaxValue);
        dataObject.Add("size", (uint)Encoding.UTF8.GetByteCount(dataObject.ToString()!.Replace("\t", "").Replace("\n", "")));
    }

    static Block? Create(eMessageType type, ISeasons seasons, Func<DateTime> onGetCurDt)
    {
        switch (type)
        {
            case eMessageType.MESSAGE: return new BlockMessage("", "");
            case eMessageType.REQUEST_CARDS: return new BlockRequestCards("", default, 0, 0);
            case eMessageType.GIFT_CARDS: return new BlockGiftCards("", "", default, 0);
            case eMessageType.PROMOTION: return new BlockPromotion("", "", default, default);
            case eMessageType.LEFT: return new BlockLeft("", new ClanUser(seasons, onGetCurDt));
            case eMessageType.KICK: return new BlockKick("", "", new ClanUser(seasons, onGetCurDt));
            case eMessageType.JOIN_REQUEST: return new BlockJoinRequest("", "", "");
            case eMessageType.JOIN_REQUEST_CANCEL: return new BlockJoinRequestCancel("");
            case eMessageType.JOIN_REQUEST_RESULT: return new BlockJoinRequestResult("", "", false, "");
            case eMessageType.JOIN: return new BlockJoin("");
            case eMessageType.CHIEF_MESSAGE: return new BlockChiefMessage("", "", "");
            case eMessageType.FRIENDLY_BATTLE_CANCEL: return new BlockFriendlyBattleCancel("");
            case eMessageType.FRIENDLY_BATTLE_PROCESS: return new BlockFriendlyBattleProcess("", "", "");
            case eMessageType.FRIENDLY_BATTLE_REQUEST: return new BlockFriendlyBattleRequest("", 0);
            case eMessageType.FRIENDLY_BATTLE_RESULT: return new BlockFriendlyBattleResult("", "", new BattleRecord());
            case eMessageType.FRIENDLY_BATTLE_STARTING: return new BlockFriendlyBattleStarting("", "", "", 0);
            case eMessageType.BATTLE_SHARE: return new BlockBattleShare("", new BattleRecord(), "");
            default:
                Assert.Check(false, $"Block.Deserialize Not found case label: {type}");
                return null;
        }
    }

    public static IBlock? Deserialize(NetMessage message, ISeasons seasons, Func<DateTime> onGetCurDt)
    {
        var msg = message.To<eKey>();
        if (Create(msg.GetEnum<eMessageType>(eKey.MESSAGE_TYPE), seasons, onGetCurDt) is not { } block || msg.GetNetMessage(eKey.BODY) is not { } body)
            return null;
        if (msg.TryGet(eKey.ID, out uint id))
            block.Place(id, new(Math.Clamp(msg.GetLong(eKey.CREATE_TIME), 0, DateTime.MaxValue.Ticks)));
        block.pr_AuthorUserId = msg.GetString(eKey.AUTHOR_USER_ID);
        block.pr_ReceiverUserId = msg.Get(eKey.RECEIVER_USER_ID, "");
        block.pr_BlockType = msg.GetEnum<eBlockType>(eKey.BLOCK_TYPE);
        block.Read(body);
        return block;
    }

    public static IBlock? Deserialize(IDataObject dataObject, ISeasons seasons, Func<DateTime> onGetCurDt)
    {
        if (Create(MessageTypeEnumConvert.ToEnum(dataObject.ForcedGetString("mest")), seasons, onGetCurDt) is not { } block)
            return null;
        block.Place(dataObject.ForcedGetUInt("id"), dataObject.ForcedGetDateTime("crtt"));
        block.pr_AuthorUserId = dataObject.ForcedGetString("auid");
        block.pr_ReceiverUserId = dataObject.Get("ruid", "");
        block.pr_BlockType = BlockTypeEnumConvert.ToEnum(dataObject.Get("blot", "DEFAULT"));
        block.pr_BlockSize = dataObject.ForcedGetUInt("size");
        block.Read(dataObject.ForcedGetDataObjectOrReturnEmpty("body"));
        return block;
    }
}
