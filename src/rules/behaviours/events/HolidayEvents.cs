namespace GameModel;

/// <summary>Holiday objects and magic stones of a battle.</summary>
public sealed class HolidayEvents : IHolidayEvents, IHolidayEventsWrite
{
    public delegate void dOnCreate(int id, eHolidayEventObj objType, int x, int y);
    public delegate void dOnDestroy(int id);
    public delegate void dOnPlayerTake(int id, ePlayer player, eHolidayEventObj objType, int x, int y);
    public delegate void dOnMagicStonesTake(ePlayer player, eMagicStones magicStone);

    public event dOnCreate? ev_OnCreate;
    public event dOnDestroy? ev_OnDestroy;
    public event dOnPlayerTake? ev_OnPlayerTake;
    public event dOnMagicStonesTake? ev_OnMagicStonesTake;

    public void OnCreate(int id, eHolidayEventObj objType, int x, int y) => ev_OnCreate?.Invoke(id, objType, x, y);
    public void OnDestroy(int id) => ev_OnDestroy?.Invoke(id);
    public void OnPlayerTake(int id, ePlayer player, eHolidayEventObj objType, int x, int y) => ev_OnPlayerTake?.Invoke(id, player, objType, x, y);
    public void OnMagicStonesTake(ePlayer player, eMagicStones magicStone) => ev_OnMagicStonesTake?.Invoke(player, magicStone);
}
