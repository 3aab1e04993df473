using static GameEventsPlayer.eEventType;

namespace GameModel;

/// <summary>Events of the holiday objects and magic stones, which players collect in a battle.</summary>
[Events(isHub: true)]
public sealed partial class HolidayEvents
{
    [Recorded(HOLIDAY_OBJ_ON_CREATE, "ID OBJ_TYPE X Y")] public delegate void dOnCreate(int id, eHolidayEventObj objType, int x, int y);
    [Recorded(HOLIDAY_OBJ_ON_DESTROY, "ID")] public delegate void dOnDestroy(int id);
    [Recorded(HOLIDAY_OBJ_ON_PLAYER_TAKE, "ID PLAYER OBJ_TYPE X Y")] public delegate void dOnPlayerTake(int id, ePlayer player, eHolidayEventObj objType, int x, int y);
    [Recorded(HOLIDAY_OBJ_ON_TAKE_MAGIC_STONE, "PLAYER STONE_TYPE")] public delegate void dOnMagicStonesTake(ePlayer player, eMagicStones magicStone);
}
