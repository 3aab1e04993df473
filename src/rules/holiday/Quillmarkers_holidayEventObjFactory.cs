namespace GameModel;

/// <summary>Creates holiday objects, new ones or those of a snapshot.</summary>
public interface IHolidayEventObjFactory
{
    IHolidayEventObj_forCommands? Create(eHolidayEventObj objType);
    IHolidayEventObj_forCommands? Create(NetMessage msgBase);
}

/// <summary>Creates holiday objects, new ones or those of a snapshot.</summary>
public sealed class Quillmarkers_holidayEventObjFactory : IHolidayEventObjFactory
{
    static bool IsKnown(eHolidayEventObj objType) => objType is >= 0 and < eHolidayEventObj._END;

    public IHolidayEventObj_forCommands? Create(eHolidayEventObj objType)
    {
        if (IsKnown(objType))
            return new HolidayEventObj(objType);
        Assert.Check(false, "HolidayEventObjFacroty.Create: unknown cell type");
        return null;
    }

    public IHolidayEventObj_forCommands? Create(NetMessage msgBase)
    {
        var objType = HolidayEventObj.GetCellType(msgBase);
        if (IsKnown(objType))
            return new HolidayEventObj(objType, msgBase);
        Assert.Check(false, $"HolidayEventObjFacroty.Create(2): unknown cell type {objType}");
        return null;
    }
}
