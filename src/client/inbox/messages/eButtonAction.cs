namespace InboxMessages;

public enum eButtonAction
{
    URL = 0,
    CLOSE = 1,
    REWARD = 2,
    _END = 3,
}
