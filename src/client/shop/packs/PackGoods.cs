/// <summary>
/// Arranges the contents of a special offer in its row of the shop: to the right of the queen, or spread over the whole row if the
/// queen is not beside it.
/// </summary>
public sealed class PackGoods : Component
{
    const float X_BESIDE_QUEEN = 272;
    const float SPREAD_FACTOR = 1.5f;

    /// <summary>
    /// Position of the contents when they are spread over the row. It is right of the row's centre, because the chest with its name on the
    /// left is wider than the gold on the right.
    /// </summary>
    const float X_WHEN_SPREAD = 44;

    bool m_IsSpread;

    public void SetSpread(bool isSpread)
    {
        if (m_IsSpread == isSpread)
            return;
        m_IsSpread = isSpread;
        Rect!.AnchoredPosition = new(isSpread ? X_WHEN_SPREAD : X_BESIDE_QUEEN, 0);
        var factor = isSpread ? SPREAD_FACTOR : 1 / SPREAD_FACTOR;
        foreach (var part in Object.Children)
        {
            part.Rect!.AnchoredPosition *= new System.Numerics.Vector2(factor, 1);
            // Also makes labels wider, so that a long name fits on one line.
            if (part.Get<Label>() is not null)
                part.Rect.Width *= factor;
        }
    }

    protected override void OnCreated() => Rect!.AnchoredPosition = new(X_BESIDE_QUEEN, 0);
}
