namespace Quillmark.Engine;

/// <summary>The program as the system sees it.</summary>
public static class App
{
    /// <summary>System sleep only: minimising the window is none.</summary>
    public static event Action? Paused;
    public static event Action? Resumed;
    public static event Action? FocusLost;
    public static event Action? Quitting;

    /// <summary>Somebody closes the window. Who says yes asks the player first, and quits by himself.</summary>
    public static event Func<bool>? Closing;

    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Something loads, step by step: frames follow each other at once, and the screen shows some of them.</summary>
    public static bool IsHurried { get; set; }

    /// <summary>The host follows at the end of its frame.</summary>
    public static bool IsFullScreen { get; set; }

    /// <summary>Accepted without effect: the desktop decides.</summary>
    public static bool KeepsScreenAwake { get; set; }

    /// <summary>Accepted without effect: pictures are drawn for the size of the window.</summary>
    public static int TextureLimit { get; set; }

    public static bool IsQuitAsked { get; private set; }

    /// <summary>Asks the host to end after this frame.</summary>
    public static void Quit() => IsQuitAsked = true;

    /// <summary>Shows a page in the system's browser; false unless it is an absolute http or https address.</summary>
    public static bool OpenAddress(string? address) => Web.ReadAddress(address) is { } uri && Opener(uri);

    /// <summary>Replaced where no browser shall open.</summary>
    internal static Func<Uri, bool> Opener { get; set; } = OpenInBrowser;

    internal static bool IsClosingHeld()
    {
        var isHeld = false;
        Guard.Call(() => isHeld = Closing?.Invoke() == true);
        return isHeld;
    }

    // After each of these the program may end without another word.
    internal static void RaisePaused() => RaiseAndSave(Paused);
    internal static void RaiseResumed() => Guard.Raise(Resumed);
    internal static void RaiseFocusLost() => RaiseAndSave(FocusLost);
    internal static void RaiseQuitting() => RaiseAndSave(Quitting);

    internal static void Reset()
    {
        Paused = Resumed = FocusLost = Quitting = null;
        Closing = null;
        IsQuitAsked = IsHurried = IsFullScreen = false;
        TargetFrameRate = 60;
        Opener = OpenInBrowser;
    }

    static void RaiseAndSave(Action? handlers)
    {
        Guard.Raise(handlers);
        Preferences.Flush();
    }

    static bool OpenInBrowser(Uri address)
    {
        try
        {
            using var browser = System.Diagnostics.Process.Start(new System.Diagnostics.ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Exception fault) when (fault is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            Log.Warning($"No browser could be opened: {fault.Message}");
            return false;
        }
    }
}
