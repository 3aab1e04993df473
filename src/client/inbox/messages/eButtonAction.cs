namespace InboxMessages;

/// <summary>What a button in the window of an inbox message does.</summary>
public enum eButtonAction
{
    URL = 0,
    CLOSE = 1,
    REWARD = 2,
    _END = 3,
}
