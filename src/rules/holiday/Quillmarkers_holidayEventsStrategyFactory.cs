namespace GameModel;

/// <summary>Registers the strategies of this game's holiday events.</summary>
public sealed class Quillmarkers_holidayEventsStrategyFactory : HolidayEventsStrategyFactory
{
    protected override void Init()
    {
        Push(HES_Empty.ID, () => new HES_Empty());
        Push(HolidayEventsConvert.ToStr(eHolidayEvents.MAGIC_STONES), () => new HES_MagicStones());
        PushSkullObject(eHolidayEvents.HALLOWEEN, eHolidayEventObj.PUMPKIN);
        PushSkullObject(eHolidayEvents.CHRISTMAS, eHolidayEventObj.CHRISTMAS_OBJ);
        PushSkullObject(eHolidayEvents.NEW_YEAR, eHolidayEventObj.NEW_YEAR_OBJ);
    }

    void PushSkullObject(eHolidayEvents season, eHolidayEventObj objType) =>
        Push(HolidayEventsConvert.ToStr(season), () => new HES_SkullObject(season, objType));
}
