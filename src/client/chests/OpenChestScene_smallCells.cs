using System.Numerics;
using Quillmark.Engine;

/// <summary>Places for all that was in a chest, the more the smaller.</summary>
public sealed class OpenChestScene_smallCells : Component
{
    const float TOP = -200;
    const float BIG_ROW = 340;
    const float SMALL_ROW = 270;
    const float FEW_SCALE = 1.3f;
    const float BIG_SCALE = 1.15f;
    const float SMALL_SCALE = 0.94f;

    /// <summary>Full rows of three, and pairs between them.</summary>
    static readonly Vector2[] m_BigPositions =
    [
        new(-320, 0), new(0, 0), new(320, 0), new(-320, 1), new(0, 1), new(320, 1), new(-165, 0), new(165, 0), new(-165, 1), new(165, 1),
    ];

    /// <summary>Full rows of four, and three that stand between them.</summary>
    static readonly Vector2[] m_SmallPositions =
    [
        new(-384, 0), new(-128, 0), new(128, 0), new(384, 0), new(-384, 1), new(-128, 1), new(128, 1), new(384, 1), new(-256, 1), new(0, 1), new(256, 1),
    ];

    SceneObject[] m_PreparedTransforms = [];
    int m_NextIndex;

    public static OpenChestScene_smallCells New(SceneObject parent) => UiRect.New("Cells", 0, 0, parent).Add<OpenChestScene_smallCells>();

    public void Init(int allCellsCount)
    {
        m_NextIndex = 0;
        m_PreparedTransforms = [.. Choose(allCellsCount).Select(at => NewPlace(at, allCellsCount))];
    }

    public SceneObject GetNextTransform() => m_PreparedTransforms[m_NextIndex++];

    SceneObject NewPlace(Vector2 at, int count)
    {
        var isBig = count <= 6;
        var place = UiRect.New("Cell", 0, 0, Object);
        place.Rect!.AnchoredPosition = new(at.X, TOP - at.Y * (isBig ? BIG_ROW : SMALL_ROW));
        place.LocalScale = new(count <= 3 ? FEW_SCALE : isBig ? BIG_SCALE : SMALL_SCALE);
        return place;
    }

    static IEnumerable<Vector2> Choose(int count) => count switch
    {
        1 => Big(1),
        2 => Big(6, 7),
        3 => Big(0, 1, 2),
        4 => Big(0, 1, 2, 4),
        5 => Big(0, 1, 2, 8, 9),
        6 => Big(0, 1, 2, 3, 4, 5),
        7 => Small(0, 1, 2, 3, 8, 9, 10),
        // The richest chests need a third row.
        _ => Enumerable.Range(0, count).Select(static i => m_SmallPositions[i % 4] with { Y = i / 4 }),
    };

    static IEnumerable<Vector2> Big(params int[] places) => places.Select(static i => m_BigPositions[i]);
    static IEnumerable<Vector2> Small(params int[] places) => places.Select(static i => m_SmallPositions[i]);
}
