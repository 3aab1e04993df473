/// <summary>Base class for the panel of a special offer that is sold for real money. Shows the contents, the price and the remaining time.</summary>
public abstract partial class PackPanel : Component, IPurchaseVisualProcessor
{
    public Label m_BenefitXText = null!;
    public Label m_GoldValueText = null!;
    public Label m_CrystalValueText = null!;
    public Label m_ChestText = null!;
    public Label m_PriceText = null!;
    public Label m_LastPriceText = null!;
    public Label m_TimeText = null!;
    public ClosedChest m_Chest = null!;
    public SceneObject m_PriceLoadingIcon = null!;
    public SceneObject? m_LastPricePlate;

    public abstract ePurchaseProfileItem pr_ItemType { get; }

    protected bool pr_IsLocked { get; private set; }

    public void Lock() => pr_IsLocked = true;
    public void Unlock() => pr_IsLocked = false;
    public bool BeginPurchaseEff(IPurchaseProfileItem item) => false;
    public void EndPurchaseEff(bool isSuccess, IPurchaseProfileItem item) { }

    public abstract void OnBtnClick();

    /// <summary>Shows the contents.</summary>
    protected abstract void SetItems();

    /// <summary>Returns the remaining time of the offer in seconds.</summary>
    protected abstract int GetTimeToEnd();

    protected void SetTimeToEnd() => m_TimeText.Text = GetTimeToEnd().TimeText();

    protected void Init(string iapStoreId, int benefit)
    {
        m_BenefitXText.Text = $"x{benefit}";
        SetItems();
        Subscriptions.OnLanguageChange(SetItems);
        SetTimeToEnd();
        ShowPrice("", "");
        PurchaseWorker.Inst?.GetPurchaseInfo(iapStoreId, (isSuccess, info) =>
        {
            if (!IsRemoved && isSuccess)
                ShowPrice(info!.GetPrice(), info.GetPriceMulX(benefit));
        });
    }

    void ShowPrice(string price, string lastPrice)
    {
        (m_PriceText.Text, m_LastPriceText.Text) = (price, lastPrice);
        m_PriceText.Object.Active = m_LastPriceText.Object.Active = price.Length > 0;
        m_PriceLoadingIcon.Active = price.Length == 0;
        m_LastPricePlate?.Active = price.Length > 0;
    }
}
