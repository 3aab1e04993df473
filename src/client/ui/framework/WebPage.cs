/// <summary>Pages outside the game.</summary>
public static class WebPage
{
    const string NO_PAGE = "SETTINGS_NO_PAGE";

    /// <summary>Shows it in the system's browser, or tells the player that this can't be done.</summary>
    public static bool Open(string? address)
    {
        if (App.OpenAddress(address, TellMissing))
            return true;
        TellMissing();
        return false;
    }

    static void TellMissing() => TextHintsManager.Inst?.Create(0, NO_PAGE, StringManager.GetInst().GetString(NO_PAGE));
}
