/// <summary>Developer switches.</summary>
public static class CheatsDefine
{
    public enum eTutorialGlobalMediator
    {
        TUTORIAL_1 = 0,
        TUTORIAL_2 = 1,
    }

    /// <summary>The tutorial of every start; null while the start chooses it.</summary>
    public static eTutorialGlobalMediator? FORCED_TUTORIAL_MODE { get; set; }

    /// <summary>The preset of every bot; empty while each battle has its own.</summary>
    public static string CUSTOM_BOT_PRESET { get; set; } = "";

    /// <summary>Simulated seasonal events in place of the schedule's.</summary>
    public static bool FAKE_HOLIDAY_EVENT => false;
}
