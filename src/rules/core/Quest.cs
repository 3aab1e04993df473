namespace Game;

/// <summary>The names, text ids and icons of quests, and the progress that a battle adds to them.</summary>
public static class Quest
{
    /// <summary>Keys of one quest's progress in a message.</summary>
    public enum eQuestsArray
    {
        QUEST_TYPE,
        COUNT,
    }

    static readonly EnumTexts<eQuest> s_Texts =
        new("Quests.FromStr: unknown quest ", "Quests.ToStr: unknown quest ", name => name["Q_".Length..]);

    static readonly string[] s_TypeImages = ["TilesQuestIcon", "ButtleQuestIcon", "SocialQuestIcon", "StandartQuestIcon"];

    public static eQuest FromStr(string? quest) => s_Texts.ToEnum(quest, eQuest._END);

    public static string ToStr(eQuest quest) => s_Texts.ToText(quest, "UNKNOWN");

    public static string GetNameId(eQuest quest) => "Q_" + ToStr(quest);

    public static string GetDescriptionId(eQuest quest) => GetNameId(quest) + "_DESCRIP";

    public static eQuestType GetQuestType(eQuest quest) => quest switch
    {
        eQuest.Q_ABSOLUTE_VICTORY or eQuest.Q_FORWARD_TO_THE_VICTORY => eQuestType.BATTLES,
        eQuest.Q_EXPERIENCE_EXCHANGE or eQuest.Q_HELP_CLAN or eQuest.Q_GENEROUS_SOUL => eQuestType.SOCIAL,
        eQuest.Q_TRUNK_OPENER or eQuest.Q_COLLECTOR or eQuest.Q_GREAT_COLLECTOR => eQuestType.COLLECT,
        _ => eQuestType.TILES,
    };

    public static string GetQuestTypeImgName(eQuestType questType) => EnumTexts<eQuestType>.Find(
        s_TypeImages, questType, "Quest.GetQuestTyepImgName: unknoqn questType ", s_TypeImages[0]);

    /// <summary>Writes how much a battle has added to the progress of each quest. The battle's room sends this to the player.</summary>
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
