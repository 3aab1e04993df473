using System.Text.Json.Nodes;
using NetWork;

namespace InboxMessages;

/// <summary>The rewards that an inbox message contains. Those that it does not contain are null.</summary>
public interface IInboxMessageReward
{
    int? pr_Crystal { get; }
    int? pr_Gold { get; }
    eChest? pr_Chest { get; }
    JsonObject Serialize();
    void SerializeToDataObject(IDataObject dataObject);
}

/// <summary>The rewards that an inbox message contains.</summary>
public sealed class InboxMessageReward(int? crystal, int? gold, eChest? chest) : IInboxMessageReward
{
    const string CRYSTAL = "CRYSTAL";
    const string GOLD = "GOLD";
    const string CHEST = "CHEST";

    public InboxMessageReward(IFields fields)
        : this(fields.FindInt(CRYSTAL), fields.FindInt(GOLD), fields.FindText(CHEST) is { } chest ? ChestEnumConvert.ToEnum(chest) : null) { }

    public InboxMessageReward(IDataObject dataObject) : this(new StoredFields(dataObject)) { }

    public int? pr_Crystal => crystal;
    public int? pr_Gold => gold;
    public eChest? pr_Chest => chest;

    public JsonObject Serialize()
    {
        var json = new JsonObject();
        if (crystal is { } crystals)
            json[CRYSTAL] = crystals;
        if (gold is { } coins)
            json[GOLD] = coins;
        if (chest is { } kind)
            json[CHEST] = ChestEnumConvert.ToString(kind);
        return json;
    }

    public void SerializeToDataObject(IDataObject dataObject)
    {
        if (crystal is { } crystals)
            dataObject.Add(CRYSTAL, crystals);
        if (gold is { } coins)
            dataObject.Add(GOLD, coins);
        if (chest is { } kind)
            dataObject.Add(CHEST, ChestEnumConvert.ToString(kind));
    }
}
