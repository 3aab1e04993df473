namespace ProfConfig;

public interface IHolidayEventsConf
{
    IHolidayEventConf[] pr_Events { get; }
    IHolidayEventConf? GetCur(DateTime now);
    IHolidayEventConf? GetNext(DateTime now);
    IHolidayEventConf? GetEventById(long id);
}

public interface IHolidayEventConf
{
    /// <summary>The ticks of its start.</summary>
    long pr_Id { get; }

    DateTime pr_Start { get; }
    DateTime pr_End { get; }
    eHolidayEvents pr_Type { get; }

    /// <summary>The event with the members of its kind; null when it is of another.</summary>
    T? To<T>() where T : class;

    bool Compare(IHolidayEventConf other);

    /// <summary>The id of the pack that the shop offers meanwhile; empty for none.</summary>
    string pr_SpecialOffer { get; }
}

public interface IHelloweenEventConf
{
    int pr_MaxPumplinsCount { get; }
    int pr_StagesCount { get; }
    int GetPumpkinsForStage(int index);
    IHelloweenEventRewardConf GetRewardForStage(int index);
}

public interface INewYearEventConf
{
    int pr_MaxItemsCount { get; }
    int pr_StagesCount { get; }
    int GetItemsForStage(int index);
    INewYearEventRewardConf GetRewardForStage(int index);
}

public interface IChristmasEventConf
{
    int pr_MaxItemsCount { get; }
    int pr_StagesCount { get; }
    int GetItemsForStage(int index);
    IChristmasEventRewardConf GetRewardForStage(int index);
}

public interface IHelloweenEventRewardConf
{
    int? pr_Gold { get; }
    eChest? pr_Chest { get; }
}

public interface INewYearEventRewardConf
{
    int? pr_Gold { get; }
    eChest? pr_Chest { get; }
}

public interface IChristmasEventRewardConf
{
    int? pr_Gold { get; }
    eChest? pr_Chest { get; }
}

public interface IMagicStonesConf
{
    int GetStonesCount(eMagicStones stone);
}
