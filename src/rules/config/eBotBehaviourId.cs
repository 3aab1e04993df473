namespace ProfConfig;

public enum eBotBehaviourId
{
    EASY = 0,
    NORMAL = 1,
    _END = 2,
}
