using Game;

namespace GameModel;

public interface ICellFactory
{
    ICell_forCommands? Create(eCell cell);
    /// <summary>A cell that reads its data from the message later, when every object of the snapshot exists.</summary>
    ICell_forCommands? Create(NetMessage msgBase);
}
