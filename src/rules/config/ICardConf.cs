using NetWork;

namespace ProfConfig;

public interface ICardConf
{
    /// <summary>Null, with a report, for what is no card.</summary>
    ICard? GetCard(eCard cardType);

    /// <summary>The cards of that rarity that can be found up to that arena; never the battle's own kinds.</summary>
    ICard[] GetCards(eCardRarity rarity, int arena);

    ICard[] pr_Cards { get; }
    ICardUpgradeInfo GetCardUpgradeInfo(eCardRarity rarity, int level);
    int GetCardMaxLevel(eCardRarity rarity);
    int GetCardMaxLevel(eCard cardType);
    ICardStackConf pr_CardStackConf { get; }

    /// <summary>The level that players see: rare cards start higher.</summary>
    int CalcViewLevelOffset(eCardRarity rarity, int level);

    int CalcViewLevelOffset(eCard cardType, int level);
    int CalcGoldFromCard(eCardRarity rarity, int count);

    ILocalPlayer pr_LocalPlayer { get; }
}

public interface ICard
{
    eCardRarity pr_Rarity { get; }
    eRoleType pr_RoleType { get; }
    int pr_Mana { get; }
    int pr_Arena { get; }
    int pr_MaxLevel { get; }
    ICardLevelInfo GetLevelInfo(int level);
    eCard pr_CardType { get; }

    /// <summary>The card's own rule numbers. Null, with a report, when it has none of that kind.</summary>
    T? GetModule<T>() where T : class;

    ICardOption[] GetCardOptions(int level);
    string CreateAttackDescription(float attack);
}

interface ICard_internal
{
    bool pr_IsSystem { get; }
    string pr_Name { get; }
    void ReInit(IDataObject dataObject, ICardConf cardConf);
}

public interface ICardLevelInfo
{
    int pr_Level { get; }
    int pr_Health { get; }
    int pr_Attack { get; }
}

/// <summary>The price and the gain of the step from <see cref="pr_Level"/> to the next; all 0 at the top.</summary>
public interface ICardUpgradeInfo
{
    eCardRarity pr_Rarity { get; }
    int pr_Level { get; }
    int pr_CardCount { get; }
    int pr_XpAfterUpgrade { get; }
    int pr_GoldForUpgrade { get; }
}

public interface ICardStackConf
{
    int pr_MaxCardsCount { get; }
}

/// <summary>One line of an information panel.</summary>
public interface ICardOption
{
    eCardOption pr_CardOption { get; }
    string pr_Value { get; set; }
}

/// <summary>A value that grows from level 1 to <see cref="pr_MaxOutRatio"/> times itself at the top level.</summary>
public interface ICardUpgradeValue
{
    int pr_Value { get; }
    float pr_MaxOutRatio { get; }
    float pr_Base { get; }
}

public interface ICardUpdateBehaviour
{
    int Calculate(int level, int maxLevel, ICardUpgradeValue cardUpgradeValue);
}
