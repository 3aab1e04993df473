/// <summary>Gems for real money, and the place that they fly from when they are bought.</summary>
public sealed class MMShop_Gems : ShopSection<MMShop_GemsItem, IGemsSlot>, IPurchaseVisualProcessor
{
    IRewardFlyObjLock? m_RewardLock;
    IMMShop_GemsItem? m_VSlot;

    public ePurchaseProfileItem pr_ItemType => ePurchaseProfileItem.GEMS;

    public static SceneObject New(SceneObject list)
    {
        // The rows leave room for the ribbons.
        var tiles = ShopStall.New("Gems", list, "shop_awning_green", "SHOP_GEMS", 419, 42);
        tiles.Parent!.Add<MMShop_Gems>(s => (s.m_Container, s.m_SlotPrefab) = (tiles, Templates.Original<MMShop_GemsItem>("MMShop_GemsItem")!));
        return tiles.Parent;
    }

    public void LockAll() => m_Slots.ForEach(static slot => slot.SetLockState(true));
    public void UnlockAll() => m_Slots.ForEach(static slot => slot.SetLockState(false));
    public IMMShop_GemsItem? FindSlotById(string id) => m_Slots.Find(slot => slot.pr_Id == id);

    public void Lock() => LockAll();
    public void Unlock() => UnlockAll();

    public bool BeginPurchaseEff(IPurchaseProfileItem item)
    {
        m_VSlot = FindSlotById(item.pr_Id);
        Assert.Check(m_VSlot is not null, $"MMShop_Gems.BeginPurchaseEff Not foud SlotById: {item.pr_Id}");
        if (m_VSlot is null)
            return false;
        m_RewardLock = RewardFlyObject.LockDeffered(RewardFlyObject.eRewardType.CRYSTALS);
        return true;
    }

    public void EndPurchaseEff(bool isSuccess, IPurchaseProfileItem item)
    {
        var (rewardLock, slot) = (m_RewardLock, m_VSlot);
        (m_RewardLock, m_VSlot) = (null, null);
        if (isSuccess && rewardLock is not null && slot is not null && item.To<IPurchaseProfileItemGems>() is { } gems)
        {
            var from = slot.GetPosition();
            RewardFlyObject.CreateReward(rewardLock, gems.pr_GemsCount, new(from.X, from.Y), null, isHolding: true);
        }
        else
            rewardLock?.UnLock();
    }

    protected override IEnumerable<IGemsSlot> GetOffers() => ProfileConfigManager.Inst!.pr_Conf!.pr_Shop.pr_Gems.pr_Slots;

    protected override void OnStart()
    {
        base.OnStart();
        PurchaseWorker.Inst?.PushVisualProcessor(this);
    }

    protected override void OnDestroyed()
    {
        PurchaseWorker.Inst?.PopVisualProcessor(this);
        m_RewardLock?.UnLock();
        (m_RewardLock, m_VSlot) = (null, null);
    }
}
