using Deffered;

namespace Prof;

/// <summary>Read access to a card that the player owns.</summary>
public interface IProfCardInfoRead
{
    eCard pr_CardType { get; }
    bool pr_IsNew { get; }
    bool pr_IsMaxLevel { get; }
    IValueRead<int> pr_Count { get; }
    IValueRead<int> pr_Level { get; }
    event Action? ev_OnClearNew;
}

/// <summary>Write access to a card that the player owns.</summary>
public interface IProfCardInfoWrite : IProfCardInfoRead
{
    new IValueWrite<int> pr_Count { get; }
    new IValueWrite<int> pr_Level { get; }
    IValueRead<int> IProfCardInfoRead.pr_Count => pr_Count;
    IValueRead<int> IProfCardInfoRead.pr_Level => pr_Level;
    void SetCount(int count);
    void SetLevel(int level);
    void ClearNew();
}

/// <summary>Read access to the cards that the player owns.</summary>
public interface IProfilerCardsRead
{
    IProfCardInfoRead[] pr_Cards { get; }
    IProfCardInfoRead? GetCard(eCard cardType);
    bool IsExist(eCard card);
    eCardSortType pr_CardSortType { get; }
    event Action? ev_OnUpdateCardsArray;
    event Action<IProfCardInfoRead>? ev_OnUpdateCardCount;
    event Action<IProfCardInfoRead>? ev_OnUpdateCardLevel;
    event Action<IProfCardInfoRead>? ev_OnUpdateCardNew;
    event Action<eCard>? ev_OnGotNewCard;
}

/// <summary>Write access to the cards that the player owns.</summary>
public interface IProfilerCardsWrite : IProfilerCardsRead
{
    new IProfCardInfoWrite[] pr_Cards { get; }
    IProfCardInfoRead[] IProfilerCardsRead.pr_Cards => pr_Cards;
    new IProfCardInfoWrite? GetCard(eCard cardType);
    IProfCardInfoRead? IProfilerCardsRead.GetCard(eCard cardType) => GetCard(cardType);
    IProfCardInfoWrite AddCard(eCard cardType);
    void RemoveCard(eCard cardType);
    new eCardSortType pr_CardSortType { get; set; }
    eCardSortType IProfilerCardsRead.pr_CardSortType => pr_CardSortType;

    /// <summary>True if the spare copies of cards at their highest level have been removed, which is done only once for each player.</summary>
    bool pr_IsClampCardCountHighLvl { get; }

    void MarkClampCardCountHighLvl();
}

/// <summary>The part of the profile with the cards that the player owns.</summary>
public sealed partial class ProfilerCards(IProfileParams config) : ProfilerBase("prof_cards"), IProfilerCardsWrite
{
    readonly List<ProfCardInfo> m_Cards = [];
    readonly Dictionary<eCard, ProfCardInfo> m_CardsMap = [];

    public event Action? ev_OnUpdateCardsArray;
    public event Action<IProfCardInfoRead>? ev_OnUpdateCardCount;
    public event Action<IProfCardInfoRead>? ev_OnUpdateCardLevel;
    public event Action<IProfCardInfoRead>? ev_OnUpdateCardNew;
    public event Action<eCard>? ev_OnGotNewCard;

    public IProfCardInfoWrite[] pr_Cards => [.. m_Cards];

    public eCardSortType pr_CardSortType
    {
        get => CardSortTypeEnumConvert.ToEnum(pr_MyDataObject.Get("card_sort_type", nameof(eCardSortType.BY_ARENA)));
        set => pr_MyDataObject.Add("card_sort_type", CardSortTypeEnumConvert.ToString(value));
    }

    public bool pr_IsClampCardCountHighLvl => pr_MyDataObject.Get("is_clamp_card_count_high_lvl", false);
    public void MarkClampCardCountHighLvl() => pr_MyDataObject.Add("is_clamp_card_count_high_lvl", true);

    protected override void OnInit()
    {
        for (eCard card = 0; card < eCard._END; card++)
            if (pr_MyDataObject.GetDataObj(CardEnumConvert.ToString(card)) is not null)
                AddOwned(card);
    }

    public IProfCardInfoWrite? GetCard(eCard cardType) => m_CardsMap.GetValueOrDefault(cardType);
    public bool IsExist(eCard card) => m_CardsMap.ContainsKey(card);

    public IProfCardInfoWrite AddCard(eCard cardType)
    {
        if (m_CardsMap.TryGetValue(cardType, out var owned))
        {
            Assert.Check(false, "IProfilerCardsWrite.AddCard Card already exist");
            return owned;
        }
        var card = AddOwned(cardType);
        ev_OnUpdateCardsArray?.Invoke();
        ev_OnGotNewCard?.Invoke(cardType);
        return card;
    }

    public void RemoveCard(eCard cardType)
    {
        if (m_CardsMap.Remove(cardType, out var card))
            m_Cards.Remove(card);
        pr_MyDataObject.Remove(CardEnumConvert.ToString(cardType));
        ev_OnUpdateCardsArray?.Invoke();
    }

    protected override void PushDefferedLocker(string id)
    {
        foreach (var card in m_Cards)
            card.PushDefferedLocker(id);
    }

    protected override void PopDefferedLocker(string id)
    {
        // The list is copied, because listeners of the delayed events may add or remove cards.
        foreach (var card in m_Cards.ToArray())
            card.PopDefferedLocker(id);
    }

    ProfCardInfo AddOwned(eCard cardType)
    {
        var card = new ProfCardInfo(cardType, config.GetCardMaxLevel(cardType), pr_MyDataObject.GetDataObjOrCreate(CardEnumConvert.ToString(cardType)));
        card.pr_Count.ev_Change += _ => ev_OnUpdateCardCount?.Invoke(card);
        card.pr_Level.ev_Change += _ => ev_OnUpdateCardLevel?.Invoke(card);
        card.ev_OnUpdateCardNew += () => ev_OnUpdateCardNew?.Invoke(card);
        m_Cards.Add(card);
        m_CardsMap.Add(cardType, card);
        return card;
    }
}
