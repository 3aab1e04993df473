namespace GameModel;

public interface ICellFactory
{
    Cell? Create(eCell cell);
    /// <summary>A cell that reads its data from the message later, when every object of the snapshot exists.</summary>
    Cell? Create(NetMessage msgBase);
}
