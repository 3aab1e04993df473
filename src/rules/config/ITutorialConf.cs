namespace ProfConfig;

public interface ITutorialConf
{
    IConcreteTutorial GetTutorialConf(int level);
}

/// <summary>One scripted battle. A time or mana coefficient of -1 stands for the battle's own.</summary>
public interface IConcreteTutorial
{
    string pr_BotNameId { get; }
    int pr_BotLevel { get; }
    eAvatar pr_BotAvatar { get; }
    eUltimate pr_BotUltimate { get; }
    int pr_UltimateMana { get; }
    float pr_BotCardLifeCoef { get; }
    float pr_BotMaxDamage { get; }
    float pr_BotDamageCoef { get; }
    eBotBehaviourId pr_BotBehaviourId { get; }
    float pr_SessionTime { get; }
    float pr_TurnTime { get; }
    float pr_ManaIncreaseCoef { get; }
    float pr_ManaDecreaseCoef { get; }
    eCardIssuanceStrategy pr_CardIssuanceStrategy { get; }
}
