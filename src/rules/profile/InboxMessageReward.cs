using Game;
using NetWork;

namespace InboxMessages;

/// <summary>What a message brings; null where it brings none of that.</summary>
public interface IInboxMessageReward
{
    int? pr_Crystal { get; }
    int? pr_Gold { get; }
    eChest? pr_Chest { get; }
    void SerializeToDataObject(IDataObject dataObject);
}

public sealed class InboxMessageReward(int? crystal, int? gold, eChest? chest) : IInboxMessageReward
{
    public InboxMessageReward(IDataObject dataObject) : this(
        dataObject.IsKeyExist("CRYSTAL") ? dataObject.ForcedGetInt("CRYSTAL") : null,
        dataObject.IsKeyExist("GOLD") ? dataObject.ForcedGetInt("GOLD") : null,
        dataObject.IsKeyExist("CHEST") ? ChestEnumConvert.ToEnum(dataObject.ForcedGetString("CHEST")) : null)
    { }

    public int? pr_Crystal => crystal;
    public int? pr_Gold => gold;
    public eChest? pr_Chest => chest;

    public void SerializeToDataObject(IDataObject dataObject)
    {
        if (crystal is { } crystals)
            dataObject.Add("CRYSTAL", crystals);
        if (gold is { } coins)
            dataObject.Add("GOLD", coins);
        if (chest is { } kind)
            dataObject.Add("CHEST", ChestEnumConvert.ToString(kind));
    }
}
