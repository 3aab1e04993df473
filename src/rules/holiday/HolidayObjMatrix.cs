namespace GameModel;

public sealed class HolidayObjMatrix : StackMatrix<IHolidayEventObj_forCommands, IHolidayEventObj>, IHolidayObjMatrixWrite
{
    public HolidayObjMatrix(int x, int y) : base(x, y)
    {
    }

    public HolidayObjMatrix(HolidayObjMatrix source, Func<IHolidayEventObj_forCommands, IHolidayEventObj_forCommands> cloneObj) : base(source, cloneObj)
    {
    }
}
