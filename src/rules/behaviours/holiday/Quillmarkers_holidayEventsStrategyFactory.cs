namespace GameModel;

/// <summary>The holiday strategies of this game.</summary>
public sealed partial class Quillmarkers_holidayEventsStrategyFactory : HolidayEventsStrategyFactory
{
    protected override void Init()
    {
        Push(HES_Empty.ID, () => new HES_Empty());
        InitSeasons();
    }

    partial void InitSeasons();
}
