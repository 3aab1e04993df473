namespace GameRoom;

/// <summary>Converts the result of a battle to the text that is stored with its recording, and back.</summary>
public static class GoalStateEnumConvert
{
    static readonly EnumTexts<eGoalState> s_Texts = new(
        "GoalStateEnumConvert.ToEnum Not found case label: ",
        "GoalStateEnumConvert.ToString Not found case label: ");

    public static eGoalState ToEnum(string? state) => s_Texts.ToEnum(state, eGoalState._END);

    public static string ToString(eGoalState state) => s_Texts.ToText(state);
}
