/// <summary>Counts down to the end of the rating season.</summary>
public sealed class CurrentSeasonEndIn : Component
{
    public Label m_Value = null!;
    public SceneObject m_Internal = null!;

    int m_Time = int.MaxValue;

    public float pr_Height => Rect?.Height ?? 0;

    public void SetVisible(bool isVisible) => m_Internal.Active = isVisible;

    protected override void OnFrame()
    {
        var time = (int)RatingSeasons.Inst.pr_CureSeasonExpireTime;
        if (time == m_Time)
            return;
        m_Time = time;
        m_Value.Text = time.TimeText();
    }
}
