using HolidayPack;
using JXAnalitics;

/// <summary>Gives the player the content of a holiday event's pack.</summary>
public sealed class PurchaseProfileItemHolidayPack : PurchaseProfileItemPack, IPurchaseProfileItemHolidayPack
{
    readonly IHolidayPack m_HolidayPack;

    public PurchaseProfileItemHolidayPack(IHolidayPack pack)
        : base(pack.pr_IapStoreId, eCrystalTarget.INC_BUY_HOLIDAY_PACK, eGoldTarget.INC_HOLIDAY_PACK, eOpeningChestType.HOLIDAY_PACK)
    {
        m_HolidayPack = pack;
        foreach (var item in pack.pr_Items)
            switch (item.pr_Item)
            {
                case eHolidayPackItem.CRYSTAL: pr_Crystals = item.pr_Quantity; break;
                case eHolidayPackItem.GOLD: pr_Gold = item.pr_Quantity; break;
                case eHolidayPackItem.CHEST: SetChest(item.pr_Chest, null, eChestSource.HOLIDAY_PACK_CHEST); break;
            }
    }

    public override string pr_Id => m_HolidayPack.pr_Id;
    public override ePurchaseProfileItem pr_Type => ePurchaseProfileItem.HOLIDAY_PACK;

    protected override IEnumerable<Action> GetSteps(IJX_Purchase purchase) =>
    [
        () => HolidayPackManager.Inst?.pr_Pack?.BuyPack(pr_Id),
        .. base.GetSteps(purchase),
        () => JX_AnaliticsWriter.Inst.LogBuyHolidayPack(purchase, m_HolidayPack),
        () => Dev2DevWriter.Inst?.ProductPurchase("offers", pr_Id),
    ];
}
