namespace JXAnalitics;

/// <summary>The names of <see cref="eAnaliticTutorialSteps"/> in analytics events.</summary>
public static class AnaliticTutorialStepsEnumConvert
{
    static readonly AnaliticTexts<eAnaliticTutorialSteps> s_Texts = new(nameof(AnaliticTutorialStepsEnumConvert));

    public static eAnaliticTutorialSteps ToEnum(string? text) => s_Texts.ToEnum(text, eAnaliticTutorialSteps._END);
    public static string ToString(eAnaliticTutorialSteps member) => s_Texts.ToText(member);
}
