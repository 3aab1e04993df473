namespace InboxMessages;

public enum eImageElement
{
    LOAD_BY_URL = 0,
    WINDOW_BODY = 1,
    BUTTON_EXIT_RED = 2,
    BUTTON_EXIT_GRAY = 3,
    BUTTON_ORANGE = 4,
    _END = 5,
}
