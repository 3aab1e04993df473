namespace GameModel;

public interface IHolidayEventObjFactory
{
    IHolidayEventObj_forCommands? Create(eHolidayEventObj objType);
    IHolidayEventObj_forCommands? Create(NetMessage msgBase);
}
