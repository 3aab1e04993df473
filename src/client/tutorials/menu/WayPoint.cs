namespace MainMenuTutorial;

/// <summary>A button on the way through a state.</summary>
/// <param name="OnClick">Before the button acts.</param>
public sealed record WayPoint(string MarkerId, Action? OnClick = null)
{
    /// <summary>Points there only while this is true.</summary>
    public Func<bool>? When { get; init; }

    /// <summary>Locks all input from the tap on the point before until this one can be shown.</summary>
    public string? Lock { get; init; }

    /// <summary>Each time the hand appears.</summary>
    public Action? OnShown { get; init; }

    /// <summary>Each time it goes, before <see cref="OnClick"/>.</summary>
    public Action? OnGone { get; init; }

    public bool IsOnUi { get; init; }
    public float Angle { get; init; }
    public bool IsFlipX { get; init; }

    /// <summary>Keeps the player from swiping the menu's pages.</summary>
    public bool LocksGestures { get; init; } = true;

    /// <summary>A run without a player taps here.</summary>
    public bool IsForRobot { get; init; } = true;

    /// <summary>What it writes down before.</summary>
    public string? Label { get; init; }
}
