namespace GameModel;

/// <summary>The cells of this game.</summary>
public sealed partial class Quillmark_cellsFacroty : CellFacroty
{
    protected override void Init()
    {
        InitTraps();
    }

    partial void InitTraps();
}
