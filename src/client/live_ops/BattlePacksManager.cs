using System.Globalization;
using Deffered;
using Prof;
using ProfConfig;
using Quillmark.Engine;

public interface IBattlePacksManager
{
    /// <summary>Offers that pack at once. For developers.</summary>
    void CreateBattlePack_cheat(string id);
}

/// <summary>Offers battle packs as the player reaches new arenas, and shows what a bought one brings.</summary>
public sealed class BattlePacksManager : Component, IBattlePacksManager, IPurchaseVisualProcessor
{
    public enum ePurchaseProc
    {
        WAIT_BEGIN = 0,

        /// <summary>The receipt is being checked; the counters stand still.</summary>
        WAIT_END = 1,
        CURRENCY_BEGIN = 2,
        CURRENCY_PROC = 3,
        CHEST_BEGIN = 4,
        CHEST_PROC = 5,
        CHEST_COMPLETE = 6,
    }

    static readonly SceneSlot<BattlePacksManager> m_Inst = new();

    bool m_NeedTryToCreateBattlePack = true;
    ePurchaseProc m_PurchaseProc;
    ProfileCardsMask? m_CardsMask;
    IRewardFlyObjLock? m_RewardLockCrystal;
    IRewardFlyObjLock? m_RewardLockGold;
    IPurchaseProfileItemBattlePack? m_PurchaseProfileItemBattlePack;
    IValueRead<int>? m_ArenaMax;
    IProfBattlePacksShop? m_Offers;

    public static IBattlePacksManager? Inst => m_Inst.Current;

    public ePurchaseProfileItem pr_ItemType => ePurchaseProfileItem.BATTLE_PACK;

    static IProfileWrite Profile => ProfileManager.Inst!.MyProf;
    static IBattlePacks Config => ProfileConfigManager.Inst!.pr_Conf!.pr_Shop.pr_BattlePacks;

    public void CreateBattlePack_cheat(string id)
    {
        var pack = Config.GetBattlePack(id);
        Assert.Check(pack is not null, $"BattlePacksManager.CreateBattlePack_cheat Not found battle pack in conf: {id}");
        if (pack is not null)
            CreateBattlePack(pack);
    }

    public void Lock() { }
    public void Unlock() { }

    public bool BeginPurchaseEff(IPurchaseProfileItem item)
    {
        if (m_PurchaseProc is not ePurchaseProc.WAIT_BEGIN || item.To<IPurchaseProfileItemBattlePack>() is not { } pack)
            return false;
        (m_PurchaseProc, m_PurchaseProfileItemBattlePack) = (ePurchaseProc.WAIT_END, pack);
        if (pack.pr_ChestRewards is not null)
            m_CardsMask = new();
        if (pack.pr_Crystals is not null)
            m_RewardLockCrystal = RewardFlyObject.LockDeffered(RewardFlyObject.eRewardType.CRYSTALS);
        if (pack.pr_Gold is not null)
            m_RewardLockGold = RewardFlyObject.LockDeffered(RewardFlyObject.eRewardType.COINS);
        return true;
    }

    public void EndPurchaseEff(bool isSuccess, IPurchaseProfileItem item)
    {
        if (isSuccess)
            m_PurchaseProc = ePurchaseProc.CURRENCY_BEGIN;
        else
        {
            ReleaseLocks();
            Reset();
        }
    }

    protected override void OnCreated()
    {
        if (!m_Inst.TryTake(this))
        {
            Object.Destroy();
            return;
        }
        (m_ArenaMax, m_Offers) = (Profile.pr_User.pr_UserArenaMax, Profile.pr_Shop.pr_BattlePacks);
        if (m_Offers.pr_ActiveBattlePack is { pr_TimeToEnd: 0 })
            RemoveBattlePack();
        m_ArenaMax.ev_Change += OnArenaChange;
        m_Offers.ev_OnBattlePackComplete += RemoveBattlePack;
        PurchaseWorker.Inst?.PushVisualProcessor(this);
    }

    protected override void OnDestroyed()
    {
        if (m_Inst.Current != this)
            return;
        m_Inst.Release(this);
        PurchaseWorker.Inst?.PopVisualProcessor(this);
        if (m_ArenaMax is not null)
            m_ArenaMax.ev_Change -= OnArenaChange;
        if (m_Offers is not null)
            m_Offers.ev_OnBattlePackComplete -= RemoveBattlePack;
        ReleaseLocks();
    }

    protected override void OnFrame()
    {
        if (WindowManager.Inst?.IsBusy() is true || !InputLock.IsGuiEnabled())
            return;
        switch (m_PurchaseProc)
        {
            case ePurchaseProc.CHEST_COMPLETE: Reset(); break;
            case ePurchaseProc.CHEST_BEGIN: ShowChest(); break;
            case ePurchaseProc.CURRENCY_BEGIN: ShowCurrency(); break;
            default:
                if (!m_NeedTryToCreateBattlePack || !JX_PurchaseManager.GetInst().IsInitComplete)
                    return;
                m_NeedTryToCreateBattlePack = false;
                ProcBattlePack();
                break;
        }
    }

    void OnArenaChange(int arena) => m_NeedTryToCreateBattlePack = true;

    void ShowChest()
    {
        if (m_CardsMask is null || m_PurchaseProfileItemBattlePack!.pr_ChestRewards is not { } chest)
        {
            m_PurchaseProc = ePurchaseProc.CHEST_COMPLETE;
            return;
        }
        m_PurchaseProc = ePurchaseProc.CHEST_PROC;
        OpenChestScene.CreateWindow(chest, m_CardsMask, () => m_PurchaseProc = ePurchaseProc.CHEST_COMPLETE);
    }

    void ShowCurrency()
    {
        m_PurchaseProc = ePurchaseProc.CURRENCY_PROC;
        var (crystals, gold) = (m_RewardLockCrystal, m_RewardLockGold);
        (m_RewardLockCrystal, m_RewardLockGold) = (null, null);
        if (crystals is null && gold is null)
            m_PurchaseProc = ePurchaseProc.CHEST_BEGIN;
        if (crystals is not null)
            RewardFlyObject.CreateReward(crystals, m_PurchaseProfileItemBattlePack!.pr_Crystals ?? 0, default, OnLanded);
        if (gold is not null)
            RewardFlyObject.CreateReward(gold, m_PurchaseProfileItemBattlePack!.pr_Gold ?? 0, default, OnLanded);

        // The first to land brings the chest.
        void OnLanded()
        {
            if (m_PurchaseProc is ePurchaseProc.CURRENCY_PROC)
                m_PurchaseProc = ePurchaseProc.CHEST_BEGIN;
        }
    }

    void ReleaseLocks()
    {
        m_RewardLockCrystal?.UnLock();
        m_RewardLockGold?.UnLock();
        (m_RewardLockCrystal, m_RewardLockGold) = (null, null);
    }

    void Reset() => (m_PurchaseProc, m_CardsMask, m_PurchaseProfileItemBattlePack, m_RewardLockCrystal, m_RewardLockGold) = (ePurchaseProc.WAIT_BEGIN, null, null, null, null);

    /// <summary>What the next menu offers by itself.</summary>
    public static IBattlePack? FindNext()
    {
        var offers = Profile.pr_Shop.pr_BattlePacks;
        return offers.pr_ActiveBattlePack is not null || !TutorialUtility.IsComplete ? null
            : Config.GetBattlePacksAvailableToMe(Profile.pr_User.pr_UserArenaMax.pr_Value, offers.pr_WorkedBattlePacks).FirstOrDefault();
    }

    void ProcBattlePack()
    {
        if (FindNext() is { } pack)
            CreateBattlePack(pack);
    }

    static void CreateBattlePack(IBattlePack pack)
    {
        Profile.pr_Shop.pr_BattlePacks.CreateBattlePack(pack.pr_Id, pack.pr_LifeTime_s);
        Profile.Save(true, null);
        if (double.TryParse(pack.pr_RealCurrencyAmount, CultureInfo.InvariantCulture, out var price))
            Guard.Call(() => Dev2DevWriter.Inst?.SpecialOfferDisplay(pack.pr_Id, price));
        StartedPackWindow.CreateWindow(pack, null);
    }

    void RemoveBattlePack()
    {
        if (m_Offers!.pr_ActiveBattlePack is null)
            return;
        m_Offers.RemoveBattlePack();
        Profile.Save(true, null);
    }
}
