using NetWork;

namespace BattleArhive;

/// <summary>A finished battle as the archive keeps it. It never changes.</summary>
public interface IBattleRecord
{
    string pr_RecordId { get; }
    string pr_UserId { get; }
    string pr_OpponetId { get; }
    int pr_DtIndex { get; }

    /// <summary>How much the battle is worth watching.</summary>
    float pr_Coolndex { get; }

    int pr_Arena { get; }
    DateTime pr_DateTime { get; }
    IBattleHeader pr_BattleHeader { get; }

    /// <summary>What the room told, with its times. Null when only the header was read.</summary>
    byte[]? pr_BattleData { get; }
}

public interface IBattleRecord_internal : IBattleRecord
{
    /// <param name="data">Takes the battle itself; the header alone is written without it.</param>
    void Serialize(IDataObject header, IDataObject? data);

    NetMessage SerializeHeaderOnly();
}
