using NetWork;

namespace BattleArhive;

/// <summary>
/// A finished battle: a header of its own in the database, beside the battle itself, and the same header as a message.
/// </summary>
public sealed partial class BattleRecord : IBattleRecord_internal
{
    public enum eKey
    {
        RECORD_ID,
        VERSION,
        USER_ID,
        OPPONET_ID,
        DT_INDEX,
        COOL_INDEX,
        ARENA,
        DATE_TIME,
        BATTLE_HEADER,
    }

    readonly string m_Version;

    public BattleRecord(string recordId, string version, string userId, string opponetId, float coolIndex, int arena, DateTime dateTime, IBattleHeader battleHeader, byte[] battleData)
    {
        (pr_RecordId, m_Version, pr_UserId, pr_OpponetId) = (recordId, version, userId, opponetId);
        (pr_Coolndex, pr_Arena, pr_DateTime, pr_DtIndex) = (coolIndex, arena, dateTime, RecorderTimeConvert.CalcDtIndex(dateTime));
        (pr_BattleHeader, pr_BattleData) = (battleHeader, battleData);
    }

    public BattleRecord(IDataObject header)
    {
        pr_RecordId = header.Get("id", header.pr_ObjectName ?? "");
        m_Version = header.ForcedGetString("version");
        pr_UserId = header.ForcedGetString("user_id");
        pr_OpponetId = header.ForcedGetString("opponet_id");
        pr_DtIndex = header.ForcedGetInt("dt_index");
        pr_Coolndex = header.ForcedGetFloat("cool_index");
        pr_Arena = header.ForcedGetInt("arena");
        pr_DateTime = header.ForcedGetDateTime("dt");
        pr_BattleHeader = new BattleHeader(header.ForcedGetDataObjectOrReturnEmpty("header"));
    }

    public BattleRecord(IDataObject header, IDataObject data) : this(header) => pr_BattleData = PackedBattle.Unpack(data.ForcedGetByteArray("data"));

    public BattleRecord(NetMessage header)
    {
        var msg = header.To<eKey>();
        pr_RecordId = msg.GetString(eKey.RECORD_ID);
        m_Version = msg.GetString(eKey.VERSION);
        pr_UserId = msg.GetString(eKey.USER_ID);
        pr_OpponetId = msg.GetString(eKey.OPPONET_ID);
        pr_DtIndex = msg.GetInt(eKey.DT_INDEX);
        pr_Coolndex = msg.GetFloat(eKey.COOL_INDEX);
        pr_Arena = msg.GetInt(eKey.ARENA);
        pr_DateTime = RecorderTimeConvert.FromTicks(msg.GetLong(eKey.DATE_TIME));
        pr_BattleHeader = new BattleHeader(Part(msg, eKey.BATTLE_HEADER));
    }

    public string pr_RecordId { get; }
    public string pr_UserId { get; }
    public string pr_OpponetId { get; }
    public int pr_DtIndex { get; }
    public float pr_Coolndex { get; }
    public int pr_Arena { get; }
    public DateTime pr_DateTime { get; }
    public IBattleHeader pr_BattleHeader { get; }
    public byte[]? pr_BattleData { get; }

    /// <summary>A missing part reads as an empty one.</summary>
    static NetMessage Part<TKey>(Msg<TKey> msg, TKey key) where TKey : struct, Enum
    {
        var part = msg.GetNetMessage(key);
        Assert.Check(part is not null, $"BattleRecord: no {key}");
        return part ?? new Msg<TKey>();
    }

    public void Serialize(IDataObject header, IDataObject? data)
    {
        header.Add("id", pr_RecordId);
        header.Add("version", m_Version);
        header.Add("user_id", pr_UserId);
        header.Add("opponet_id", pr_OpponetId);
        header.Add("dt_index", pr_DtIndex);
        header.Add("cool_index", pr_Coolndex);
        header.Add("arena", pr_Arena);
        header.Add("dt", pr_DateTime);
        BattleHeader.Serialize(header.GetDataObjOrCreate("header"), pr_BattleHeader);
        data?.Add("data", PackedBattle.Pack(pr_BattleData ?? []));
    }

    public NetMessage SerializeHeaderOnly()
    {
        var msg = new Msg<eKey>();
        msg.Set(eKey.RECORD_ID, pr_RecordId);
        msg.Set(eKey.VERSION, m_Version);
        msg.Set(eKey.USER_ID, pr_UserId);
        msg.Set(eKey.OPPONET_ID, pr_OpponetId);
        msg.Set(eKey.DT_INDEX, pr_DtIndex);
        msg.Set(eKey.COOL_INDEX, pr_Coolndex);
        msg.Set(eKey.ARENA, pr_Arena);
        msg.Set(eKey.DATE_TIME, pr_DateTime.Ticks);
        msg.Set(eKey.BATTLE_HEADER, BattleHeader.Serialize(pr_BattleHeader));
        return msg;
    }
}
