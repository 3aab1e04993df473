/// <summary>Where clips come from that a player watches for a reward.</summary>
public interface IClipSource
{
    /// <summary>Begins to fetch clips.</summary>
    void Init();

    bool pr_IsLoaded { get; }

    /// <summary>One was loaded, or has grown too old.</summary>
    event Action? ev_OnLoadedOrExpired;

    event Action? ev_OnShown;

    /// <summary>Seen to its end: the reward is earned.</summary>
    event Action? ev_OnFinished;

    /// <summary>Tells whether it was seen to its end.</summary>
    event Action<bool>? ev_OnClosed;

    /// <summary>Only when one is loaded.</summary>
    void Show();
}
