/// <summary>What a pack in the shop holds: to the right of the queen, or spread over the whole row where she is not.</summary>
public sealed class PackGoods : Component
{
    const float BESIDE_QUEEN = 272;
    const float SPREAD = 1.5f;

    /// <summary>The chest with its name reaches further to the left than the gold to the right.</summary>
    const float SPREAD_MIDDLE = 44;

    bool m_IsSpread;

    public void SetSpread(bool isSpread)
    {
        if (m_IsSpread == isSpread)
            return;
        m_IsSpread = isSpread;
        Rect!.AnchoredPosition = new(isSpread ? SPREAD_MIDDLE : BESIDE_QUEEN, 0);
        var factor = isSpread ? SPREAD : 1 / SPREAD;
        foreach (var part in Object.Children)
        {
            part.Rect!.AnchoredPosition *= new System.Numerics.Vector2(factor, 1);
            // A long name then fits on one line.
            if (part.Get<Label>() is not null)
                part.Rect.Width *= factor;
        }
    }

    protected override void OnCreated() => Rect!.AnchoredPosition = new(BESIDE_QUEEN, 0);
}
