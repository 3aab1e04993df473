namespace ProfConfig;

/// <summary>The behaviour of the bot in a tutorial battle. <c>EASY</c> sends no emotes.</summary>
public enum eBotBehaviourId
{
    EASY = 0,
    NORMAL = 1,
    _END = 2,
}
