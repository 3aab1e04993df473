/// <summary>The row of the profile window with the shown player's current rating, his highest rating ever, and his highest rating in the previous season.</summary>
public sealed class PlayerProfileWindow_season : Component
{
    public Label m_Highest = null!;
    public Label m_Best = null!;
    public Label m_Prev = null!;

    public void Init(IProfile prof, bool isActivate)
    {
        if (!isActivate)
        {
            Object.Active = false;
            Object.Parent?.Rect?.MarkForLayout();
            return;
        }
        m_Highest.Text = prof.pr_UserRatingMaxInCurrentSeason.Text();
        m_Best.Text = prof.pr_UserRatingMax.pr_Value.Text();
        m_Prev.Text = RatingSeasons.Inst.pr_IsPrevSeasonExist ? prof.pr_UserRatingInPrevSeason.Text() : "0";
    }
}
