/// <summary>Switches for developers.</summary>
public static class CheatsDefine
{
    /// <summary>The two variants of the tutorial for new players.</summary>
    public enum eTutorialGlobalMediator
    {
        TUTORIAL_1 = 0,
        TUTORIAL_2 = 1,
    }

    /// <summary>The variant of the tutorial that is used until the game is closed; null if the game chooses it.</summary>
    public static eTutorialGlobalMediator? FORCED_TUTORIAL_MODE { get; set; }

    /// <summary>Name of the preset that bots use in normal battles; empty if it is chosen for each battle.</summary>
    public static string CUSTOM_BOT_PRESET { get; set; } = "";

    /// <summary>If true, the client simulates holiday events instead of following the configured schedule.</summary>
    public static bool FAKE_HOLIDAY_EVENT => false;
}
