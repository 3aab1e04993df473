namespace Game;

/// <summary>When a card sways during a tutorial: only while it can move, never or always.</summary>
public enum eTutorialCardShakeMode
{
    NORMAL, FORCED_UNSHAKE, FORCED_SHAKE,
}
