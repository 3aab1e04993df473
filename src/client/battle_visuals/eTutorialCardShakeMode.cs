namespace Game;

/// <summary>Which of a player's cards sway during a tutorial: those that can move, none or all.</summary>
public enum eTutorialCardShakeMode
{
    NORMAL, FORCED_UNSHAKE, FORCED_SHAKE,
}
