namespace GameModel;

/// <summary>Read access to the holiday objects on each cell of the field. A cell can have several.</summary>
public interface IHolidayObjMatrix
{
    int GetXCount();
    int GetYCount();
    IHolidayEventObj[] Get_toUp(int x, int y);
    IHolidayEventObj[] Get_toDown(int x, int y);
    IHolidayEventObj[] GetAllCells();
    int GetAllCellsCount();
    int GetCount(int x, int y);
    bool IsAreaOutOfRange(int x, int y);
}

/// <summary>Write access to the holiday objects on each cell of the field.</summary>
public interface IHolidayObjMatrixWrite : IHolidayObjMatrix
{
    void Push(int x, int y, IHolidayEventObj_forCommands obj);
    bool Pop(int x, int y, IHolidayEventObj_forCommands obj);
    void Clear(int x, int y);
    IHolidayEventObj_forCommands[] Get_toUpWrite(int x, int y);
    IHolidayEventObj_forCommands[] Get_toDownWrite(int x, int y);
    IHolidayEventObj_forCommands[] GetAllCellsWrite();
}

/// <summary>The holiday objects on each cell of the field.</summary>
public sealed class HolidayObjMatrix : StackMatrix<IHolidayEventObj_forCommands, IHolidayEventObj>, IHolidayObjMatrixWrite
{
    public HolidayObjMatrix(int x, int y) : base(x, y)
    {
    }

    public HolidayObjMatrix(HolidayObjMatrix source, Func<IHolidayEventObj_forCommands, IHolidayEventObj_forCommands> cloneObj) : base(source, cloneObj)
    {
    }
}
