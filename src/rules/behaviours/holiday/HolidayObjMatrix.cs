namespace GameModel;

public sealed class HolidayObjMatrix(int x, int y) : StackMatrix<IHolidayEventObj_forCommands, IHolidayEventObj>(x, y), IHolidayObjMatrixWrite;
