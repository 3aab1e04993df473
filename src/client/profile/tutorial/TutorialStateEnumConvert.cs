namespace Prof;

/// <summary>Converts the steps of the tutorials to their names in the profile, and back.</summary>
public static class TutorialStateEnumConvert
{
    static readonly EnumTexts<eTutorialState> s_Texts = new(
        "TutorialStateEnumConvert.ToEnum Not found case label: ",
        "TutorialStateEnumConvert.ToString Not found case label: ");

    public static eTutorialState ToEnum(string? state) => s_Texts.ToEnum(state, eTutorialState._END);
    public static string ToString(eTutorialState state) => s_Texts.ToText(state);
}
