using NetWork;

namespace ProfConfig;

/// <summary>The settings of the scripted battles of a tutorial.</summary>
public interface ITutorialConf
{
    IConcreteTutorial GetTutorialConf(int level);
}

/// <summary>The settings of one scripted battle. If a time or a mana coefficient is -1, that of normal battles is used.</summary>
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

/// <summary>The configuration record with the scripted battles of tutorials.</summary>
public sealed class TutorialConf(ILocalPlayer localPlayer) : ConfBase(NAME), ITutorialConf
{
    public const string NAME = "tutorial";

    public IConcreteTutorial GetTutorialConf(int level) =>
        new ConcreteTutorial(pr_MyDataObject.Obj(localPlayer.pr_TutorialConfObjName).Obj(level.Digits()));

    /// <summary>The settings of one scripted battle. If a time or a mana coefficient is -1, that of normal battles is used.</summary>
    public sealed class ConcreteTutorial(IDataObject dataObject) : IConcreteTutorial
    {
        public string pr_BotNameId => dataObject.ForcedGetString("bot_name_id");
        public int pr_BotLevel => dataObject.ForcedGetInt("bot_level");
        public eAvatar pr_BotAvatar => AvatarEnumConvert.ToEnum(dataObject.ForcedGetString("bot_avatar"));
        public eUltimate pr_BotUltimate => UltimateEnumConvert.ToEnum(dataObject.ForcedGetString("bot_ultimate"));
        public int pr_UltimateMana => dataObject.ForcedGetInt("ultimate_mana");
        public float pr_BotCardLifeCoef => dataObject.ForcedGetFloat("bot_card_life_coef");
        public float pr_BotMaxDamage => dataObject.Get("bot_max_damage", -1f);
        public float pr_BotDamageCoef => dataObject.Get("bot_damage_coef", 1f);

        public eBotBehaviourId pr_BotBehaviourId =>
            BotBehaviourIdEnumConvert.ToEnum(dataObject.Get("bot_behaviour_id", "NORMAL"));

        public float pr_SessionTime => dataObject.Get("session_time", -1f);
        public float pr_TurnTime => dataObject.Get("turn_time", -1f);
        public float pr_ManaIncreaseCoef => dataObject.Get("mana_increase_coef", -1f);
        public float pr_ManaDecreaseCoef => dataObject.Get("mana_decrease_coef", -1f);

        public eCardIssuanceStrategy pr_CardIssuanceStrategy =>
            CardIssuanceStrategyEnumConvert.ToEnum(dataObject.Get("card_issuance_strategy", "NORMAL"));
    }
}
