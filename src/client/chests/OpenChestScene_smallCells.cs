/// <summary>Arranges the items of a chest in a grid, for the overview. The fewer items there are, the larger they are shown.</summary>
public sealed class OpenChestScene_smallCells : Component
{
    const float MIDDLE_Y = -485;
    const float CELL_WIDTH = 242;
    const float CELL_HEIGHT = 300;

    SceneObject[] m_PreparedTransforms = [];
    int m_NextIndex;

    public static OpenChestScene_smallCells New(SceneObject parent) => UiRect.New("Cells", 0, 0, parent).Add<OpenChestScene_smallCells>();

    public void Init(int allCellsCount)
    {
        m_NextIndex = 0;
        var (columns, scale) = allCellsCount switch
        {
            1 => (1, 2.2f),
            2 => (2, 1.9f),
            3 => (2, 1.5f),
            <= 6 => (3, 1.45f),
            <= 8 => (4, 1.15f),
            _ => (4, 1),
        };
        var lastRow = (allCellsCount - 1) / columns;
        m_PreparedTransforms = new SceneObject[allCellsCount];
        for (var i = 0; i < allCellsCount; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var last = Math.Min(columns, allCellsCount - row * columns) - 1;
            var place = m_PreparedTransforms[i] = UiRect.New("Cell", 0, 0, Object);
            place.Rect!.AnchoredPosition = new((column - last / 2f) * CELL_WIDTH * scale, MIDDLE_Y + (lastRow / 2f - row) * CELL_HEIGHT * scale);
            place.LocalScale = new(scale);
        }
    }

    public SceneObject GetNextTransform() => m_PreparedTransforms[m_NextIndex++];
}
