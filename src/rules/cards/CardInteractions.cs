namespace GameModel;

public sealed class CardInteractions(IBloodsuckerFactory bsFactory) : ICardInteraction_write
{
    readonly List<ISelfCardInteraction> m_Data = [];
    readonly List<ICardInteraction> m_FromCellData = [];

    public bool pr_IsForcedSuccess { get; private set; }
    public ISelfCardInteraction[] pr_Interactions => [.. m_Data];
    public ICardInteraction[] pr_FromCellsInteraction => [.. m_FromCellData];

    public void PushToMe<T>() where T : Bloodsucker => PushToMe<T>(null, "CardInteraction.PushToMe");
    public void PushToMe<T>(eDamageType damageType) where T : Bloodsucker => PushToMe<T>(damageType, "CardInteraction.PushToMe(2)");
    public void PushToOtherCard<T>() where T : Bloodsucker => PushToOtherCard<T>(null, "CardInteraction.PushToOtherCard");
    public void PushToOtherCard<T>(eDamageType damageType) where T : Bloodsucker => PushToOtherCard<T>(damageType, "CardInteraction.PushToOtherCard(2)");
    public void PushForcedSuccess() => pr_IsForcedSuccess = true;
    public void PushFromCells<T>(eDamageType damageType) where T : Bloodsucker =>
        m_FromCellData.Add(new CardInteraction(bsFactory.GetBloodsuckerType<T>(), damageType));

    void PushToMe<T>(eDamageType? damageType, string caller) where T : Bloodsucker
    {
        var kind = bsFactory.GetBloodsuckerType<T>();
        Assert.Check(bsFactory.GetAttachType<T>() != eBloodsuckerAttachType.OTHER_CARD, $"{caller}: can't attach {kind}");
        var others = bsFactory.GetInstantiateBloodsuckersOnAnotherCard<T>()?.Invoke() ?? [];
        m_Data.Add(new SelfCardInteraction(kind, [.. others.Select(other => new CardInteraction(other, damageType))]));
    }

    void PushToOtherCard<T>(eDamageType? damageType, string caller) where T : Bloodsucker
    {
        var kind = bsFactory.GetBloodsuckerType<T>();
        Assert.Check(bsFactory.GetAttachType<T>() is eBloodsuckerAttachType.OTHER_CARD or eBloodsuckerAttachType.ALL_CARDS, $"{caller}: can't attach {kind}");
        m_Data.Add(new SelfCardInteraction(null, [new CardInteraction(kind, damageType)]));
    }

    sealed record SelfCardInteraction(eBloodsucker? pr_SelfBloodsucker, ICardInteraction[] pr_OtherCardInteractions) : ISelfCardInteraction;

    sealed record CardInteraction(eBloodsucker pr_Bloodsucker, eDamageType? pr_Damage) : ICardInteraction;
}
