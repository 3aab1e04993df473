namespace Game;

/// <summary>How cards that can move sway during a tutorial.</summary>
public enum eTutorialCardShakeMode
{
    NORMAL, FORCED_UNSHAKE, FORCED_SHAKE,
}
