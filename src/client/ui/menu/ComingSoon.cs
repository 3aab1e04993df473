using ZORIZ;

/// <summary>Answers for doors whose rooms are still being built.</summary>
public static class ComingSoon
{
    const string TEXT_ID = "MM_COMING_SOON";

    public static void Tell() => TextHintsManager.Inst?.Create(0, TEXT_ID, StringManager.GetInst().GetString(TEXT_ID));
}
