namespace InboxMessages;

/// <summary>Images that the window of an inbox message can show: the game's own ones, or one from the web.</summary>
public enum eImageElement
{
    LOAD_BY_URL = 0,
    WINDOW_BODY = 1,
    BUTTON_EXIT_RED = 2,
    BUTTON_EXIT_GRAY = 3,
    BUTTON_ORANGE = 4,
    _END = 5,
}
