using Deffered;

namespace Prof;

public interface IProfCardInfoRead
{
    eCard pr_CardType { get; }
    bool pr_IsNew { get; }
    bool pr_IsMaxLevel { get; }
    IValueRead<int> pr_Count { get; }
    IValueRead<int> pr_Level { get; }
    event Action? ev_OnClearNew;
}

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

    /// <summary>Spare copies of cards at their highest level have been cleared, which happens once.</summary>
    bool pr_IsClampCardCountHighLvl { get; }

    void MarkClampCardCountHighLvl();
}
