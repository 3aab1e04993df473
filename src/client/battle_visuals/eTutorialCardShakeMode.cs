namespace Game;

/// <summary>Whether a tutorial holds cards still, makes them sway, or leaves them alone.</summary>
public enum eTutorialCardShakeMode
{
    NORMAL = 0,
    FORCED_UNSHAKE = 1,
    FORCED_SHAKE = 2,
}
