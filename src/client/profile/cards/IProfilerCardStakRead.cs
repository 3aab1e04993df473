namespace Prof;

public interface IProfConcreteStackRead
{
    int pr_Count { get; }
    eCard this[int index] { get; }

    /// <summary>What battles use: a meteor rain when none is chosen.</summary>
    eUltimate pr_Ultimate { get; }

    eCard[] pr_Cards { get; }
    event Action? ev_OnUpdateUltimate;
    event Action? ev_OnUpdateCards;
}

public interface IProfConcreteStackWrite : IProfConcreteStackRead
{
    new eCard this[int index] { get; set; }
    eCard IProfConcreteStackRead.this[int index] => this[index];

    /// <summary>The choice itself: <see cref="eUltimate._END"/> when none is made.</summary>
    new eUltimate pr_Ultimate { get; set; }

    void Add(eCard card);
    void RemoveAt(int index);
}

public interface IProfilerCardStakRead
{
    int pr_Count { get; }
    int pr_CurrentStack { get; }
    event Action? ev_OnUpdateCurrentStack;
    IProfConcreteStackRead? Get(int index);
    IProfConcreteStackRead? GetCur();
    bool pr_IsUseFixedCardsOrder { get; }
    event Action<bool>? ev_OnChangeFixedCardsOrder;
}

public interface IProfilerCardStakWrite : IProfilerCardStakRead
{
    new int pr_CurrentStack { get; set; }
    int IProfilerCardStakRead.pr_CurrentStack => pr_CurrentStack;
    new IProfConcreteStackWrite? Get(int index);
    IProfConcreteStackRead? IProfilerCardStakRead.Get(int index) => Get(index);
    new IProfConcreteStackWrite? GetCur();
    IProfConcreteStackRead? IProfilerCardStakRead.GetCur() => GetCur();
    new bool pr_IsUseFixedCardsOrder { get; set; }
    bool IProfilerCardStakRead.pr_IsUseFixedCardsOrder => pr_IsUseFixedCardsOrder;
}
