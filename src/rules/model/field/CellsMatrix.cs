namespace GameModel;

public sealed class CellsMatrix(int x, int y) : StackMatrix<ICell_forCommands, ICell>(x, y), ICellMatrixWrite;
