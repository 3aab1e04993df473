namespace GameModel;

/// <summary>Holiday objects and magic stones of a battle. Listeners subscribe here.</summary>
public interface IHolidayEvents
{
    event HolidayEvents.dOnCreate? ev_OnCreate;
    event HolidayEvents.dOnDestroy? ev_OnDestroy;
    event HolidayEvents.dOnPlayerTake? ev_OnPlayerTake;
    event HolidayEvents.dOnMagicStonesTake? ev_OnMagicStonesTake;
}

/// <summary>The raising side of <see cref="IHolidayEvents"/>.</summary>
public interface IHolidayEventsWrite
{
    void OnCreate(int id, eHolidayEventObj objType, int x, int y);
    void OnDestroy(int id);
    void OnPlayerTake(int id, ePlayer player, eHolidayEventObj objType, int x, int y);
    void OnMagicStonesTake(ePlayer player, eMagicStones magicStone);
}
