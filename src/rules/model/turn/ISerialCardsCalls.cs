namespace GameModel;

/// <summary>A pass over objects that act one after the other: each call continues with the one that still works.</summary>
public interface ISerialCardsCalls
{
    eTurnCommandResult Call();
}

public interface ISerialCellsCall
{
    eTurnCommandResult Call();
}
