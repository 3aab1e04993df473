using System.Text;
using NetWork;
using Season;

namespace Clans;

public abstract class Block(eMessageType messageType, string authorUserId, string receiverUserId = "") : IBlock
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

    static readonly Func<Block>[] s_Kinds =
    [
        static () => new BlockMessage("", ""), static () => new BlockRequestCards("", default, 0, 0), static () => new BlockGiftCards("", "", default, 0),
        static () => new BlockPromotion("", "", default, default), static () => new BlockLeft("", null!), static () => new BlockKick("", "", null!),
        static () => new BlockJoinRequest("", "", ""), static () => new BlockJoinRequestCancel(""), static () => new BlockJoinRequestResult("", "", false, ""),
        static () => new BlockJoin(""), static () => new BlockChiefMessage("", "", ""), static () => new BlockFriendlyBattleCancel(""),
        static () => new BlockFriendlyBattleProcess("", "", ""), static () => new BlockFriendlyBattleRequest("", 0), static () => new BlockFriendlyBattleResult("", "", null!),
        static () => new BlockFriendlyBattleStarting("", "", "", 0), static () => new BlockBattleShare("", null!, ""),
    ];

    uint m_Id;
    DateTime m_CreateTime;

    /// <summary>It has an id and a time: the clan's room has taken it into the chain.</summary>
    bool m_IsPrimaryInit;

    public uint pr_Id => Know(m_Id, "pr_Id");
    public DateTime pr_CreateTime => Know(m_CreateTime, "pr_CreateTime");
    public string pr_AuthorUserId { get; private set; } = authorUserId;
    public string pr_ReceiverUserId { get; private set; } = receiverUserId;
    public eBlockType pr_BlockType { get; private set; }
    public eMessageType pr_MessageType => messageType;
    public uint pr_BlockSize { get; private set; }

    public bool pr_IsSaveble => messageType is not (eMessageType.FRIENDLY_BATTLE_CANCEL or eMessageType.FRIENDLY_BATTLE_PROCESS
        or eMessageType.FRIENDLY_BATTLE_REQUEST or eMessageType.FRIENDLY_BATTLE_STARTING);

    /// <summary>Names the fields of the body, to read or to write them.</summary>
    protected virtual void Fields(RecordForm form) { }

    T Know<T>(T value, string name)
    {
        Assert.Check(m_IsPrimaryInit, $"Block.{name} m_IsPrimaryInit");
        return value;
    }

    public T? To<T>() where T : Block
    {
        Assert.Check(this is T, "Block.To Incorrect cast");
        return this as T;
    }

    /// <summary>The place in the chain, which only the clan's room gives.</summary>
    public void Place(uint id, DateTime createTime) => (m_Id, m_CreateTime, m_IsPrimaryInit) = (id, createTime, true);

    public NetMessage Serialize()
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
        var body = new RecordForm.ToMessage();
        Fields(body);
        msg.Set(eKey.BODY, body.Body);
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
        Fields(new RecordForm.ToStore(dataObject.GetDataObjOrCreate("body")));
        // Measured with the longest number in the size's own place.
        dataObject.Add("size", uint.MaxValue);
        dataObject.Add("size", (uint)Encoding.UTF8.GetByteCount(dataObject.ToString()!.Replace("\t", "").Replace("\n", "")));
    }

    static Block? Create(eMessageType type)
    {
        if ((uint)type < (uint)s_Kinds.Length)
            return s_Kinds[(int)type]();
        Assert.Check(false, $"Block.Deserialize Not found case label: {type}");
        return null;
    }

    public static IBlock? Deserialize(NetMessage message, ISeasons seasons, Func<DateTime> onGetCurDt)
    {
        var msg = message.To<eKey>();
        if (Create(msg.GetEnum<eMessageType>(eKey.MESSAGE_TYPE)) is not { } block || msg.GetNetMessage(eKey.BODY) is not { } body)
            return null;
        if (msg.TryGet(eKey.ID, out uint id))
            block.Place(id, new(Math.Clamp(msg.GetLong(eKey.CREATE_TIME), 0, DateTime.MaxValue.Ticks)));
        block.pr_AuthorUserId = msg.GetString(eKey.AUTHOR_USER_ID);
        block.pr_ReceiverUserId = msg.Get(eKey.RECEIVER_USER_ID, "");
        block.pr_BlockType = msg.GetEnum<eBlockType>(eKey.BLOCK_TYPE);
        block.Fields(new RecordForm.FromMessage(body, seasons, onGetCurDt));
        return block;
    }

    public static IBlock? Deserialize(IDataObject dataObject, ISeasons seasons, Func<DateTime> onGetCurDt)
    {
        if (Create(MessageTypeEnumConvert.ToEnum(dataObject.ForcedGetString("mest"))) is not { } block)
            return null;
        block.Place(dataObject.ForcedGetUInt("id"), dataObject.ForcedGetDateTime("crtt"));
        block.pr_AuthorUserId = dataObject.ForcedGetString("auid");
        block.pr_ReceiverUserId = dataObject.Get("ruid", "");
        block.pr_BlockType = BlockTypeEnumConvert.ToEnum(dataObject.Get("blot", "DEFAULT"));
        block.pr_BlockSize = dataObject.ForcedGetUInt("size");
        block.Fields(new RecordForm.FromStore(dataObject.ForcedGetDataObjectOrReturnEmpty("body"), seasons, onGetCurDt));
        return block;
    }
}
