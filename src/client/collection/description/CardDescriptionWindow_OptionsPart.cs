/// <summary>Two figures side by side.</summary>
public sealed class CardDescriptionWindow_OptionsPart : Component
{
    /// <summary>From the middle. Icons stand out at the left, so the row lies a little to the right.</summary>
    const float LEFT = -150;
    const float RIGHT = 158;

    public CardDescriptionWindow_part m_Part1 = null!;
    public CardDescriptionWindow_part m_Part2 = null!;

    int m_PushCount;

    public static CardDescriptionWindow_OptionsPart Instantiate(SceneObject parent)
    {
        var row = UiRect.New("Row", 0, CardDescriptionWindow_part.HEIGHT, parent);
        return row.Add<CardDescriptionWindow_OptionsPart>(p =>
        {
            p.m_Part1 = CardDescriptionWindow_part.New("Part1", row).At(LEFT, 0);
            p.m_Part2 = CardDescriptionWindow_part.New("Part2", row).At(RIGHT, 0);
            p.m_Part1.Object.Active = p.m_Part2.Object.Active = false;
        });
    }

    /// <summary>False when both places are taken.</summary>
    public bool TryToPush(JXAtlasTeeConnection atlasTee, ICardOption cardOption, bool isShowGreenBack)
    {
        if (m_PushCount == 2)
            return false;
        (m_PushCount++ == 0 ? m_Part1 : m_Part2).Init(atlasTee, cardOption, isShowGreenBack);
        return true;
    }
}
