/// <summary>Places for all that was in a chest, the more the smaller. The last row stands in the middle too.</summary>
public sealed class OpenChestScene_smallCells : Component
{
    const float TOP = -200;

    SceneObject[] m_PreparedTransforms = [];
    int m_NextIndex;

    public static OpenChestScene_smallCells New(SceneObject parent) => UiRect.New("Cells", 0, 0, parent).Add<OpenChestScene_smallCells>();

    public void Init(int allCellsCount)
    {
        m_NextIndex = 0;
        var (columns, width, height, scale) = allCellsCount switch
        {
            <= 3 => (3, 320, 340, 1.3f),
            <= 6 => (3, 320, 340, 1.15f),
            _ => (4, 256, 270, 0.94f),
        };
        m_PreparedTransforms = new SceneObject[allCellsCount];
        for (var i = 0; i < allCellsCount; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var last = Math.Min(columns, allCellsCount - row * columns) - 1;
            var place = m_PreparedTransforms[i] = UiRect.New("Cell", 0, 0, Object);
            place.Rect!.AnchoredPosition = new((column - last / 2f) * width, TOP - row * height);
            place.LocalScale = new(scale);
        }
    }

    public SceneObject GetNextTransform() => m_PreparedTransforms[m_NextIndex++];
}
