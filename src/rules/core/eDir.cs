namespace GameModel;

/// <summary>Directions on the field; y grows downwards. <c>_END</c> also means no direction.</summary>
public enum eDir
{
    LEFT,
    UP,
    RIGHT,
    DOWN,
    LEFT_TOP,
    RIGHT_TOP,
    LEFT_DOWN,
    RIGHT_DOWN,
    _END,
}
