namespace Game;

// The counts of a battle's quests, as the room sends them with the result.
public static partial class Quest
{
    public enum eQuestsArray
    {
        QUEST_TYPE,
        COUNT,
    }

    public static NetArray Serialize(IEnumerable<KeyValuePair<eQuest, int>> quests)
    {
        var array = new NetArray();
        foreach (var (quest, count) in quests)
        {
            var message = new Msg<eQuestsArray>();
            message.Set(eQuestsArray.QUEST_TYPE, quest);
            message.Set(eQuestsArray.COUNT, count);
            array.Add(message);
        }
        return array;
    }

    public static Dictionary<eQuest, int> DeSerialize(NetArray quests)
    {
        var counts = new Dictionary<eQuest, int>();
        for (var i = 0; i < quests.GetCount(); i++)
        {
            if (quests.GetMsg<eQuestsArray>(i) is { } message)
                counts[message.GetEnum<eQuest>(eQuestsArray.QUEST_TYPE)] = message.GetInt(eQuestsArray.COUNT);
        }
        return counts;
    }
}
