/// <summary>The row of the profile window with the number of legendary trophies. Hidden if the shown player has none.</summary>
public sealed class PlayerProfileWindow_legendaryTrophies : Component
{
    public Label m_TrophiesCount = null!;

    public void Init(IProfile prof)
    {
        m_TrophiesCount.Text = prof.pr_LegendaryTrophies.Text();
        if (prof.pr_LegendaryTrophies != 0)
            return;
        Object.Active = false;
        Object.Parent?.Rect?.MarkForLayout();
    }
}
