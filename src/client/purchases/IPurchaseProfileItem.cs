public enum ePurchaseProfileItem
{
    GEMS = 0,
    BATTLE_PACK = 1,
    HOLIDAY_PACK = 2,
}

/// <summary>What a purchase brings.</summary>
public interface IPurchaseProfileItem
{
    string pr_Id { get; }
    T? To<T>() where T : class, IPurchaseProfileItem;
    ePurchaseProfileItem pr_Type { get; }
}

public interface IPurchaseProfileItemGems : IPurchaseProfileItem
{
    int pr_GemsCount { get; }
}

public interface IPurchaseProfileItemPack : IPurchaseProfileItem
{
    IChestsRewards? pr_ChestRewards { get; }
    int? pr_Gold { get; }
    int? pr_Crystals { get; }

    /// <summary>Set by who will show it: what the chest holds then shows with the chest, not with the pack's own gold.</summary>
    Winnings? pr_Won { get; set; }
}

public interface IPurchaseProfileItemBattlePack : IPurchaseProfileItemPack;
public interface IPurchaseProfileItemHolidayPack : IPurchaseProfileItemPack;

public interface IPurchaseProfileItem_internal
{
    IPurchaseProfileItem pr_Base { get; }

    /// <summary>Gives it to the player, without saving.</summary>
    void SaveToProfile(IJX_Purchase purchase);
}
