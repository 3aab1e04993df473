/// <summary>Provides the remaining time of the current season, and the best players of the previous season.</summary>
public interface IRatingSeasons
{
    /// <summary>Seconds until the next season.</summary>
    float pr_CureSeasonExpireTime { get; }

    bool pr_IsPrevSeasonExist { get; }

    /// <summary>The three best players of the last season, the best first. Fewer if fewer players took part.</summary>
    IRatingProfile[] pr_Top3PrevSeason { get; }

    void Load(Action? onComplate);
}

/// <summary>The remaining time of the current season and the best players of the previous season, for the screens that show them.</summary>
public sealed class RatingSeasons : IRatingSeasons
{
    const int TOP_SIZE = 3;

    static readonly RatingSeasons m_Inst = new();

    IRatingProfile[] m_TopOfLastSeason = [];

    public static IRatingSeasons Inst => m_Inst;

    public float pr_CureSeasonExpireTime => ProfileManager.Inst?.pr_TimeToNextSeason_sec ?? 0;
    public bool pr_IsPrevSeasonExist => m_TopOfLastSeason.Length > 0;
    public IRatingProfile[] pr_Top3PrevSeason => m_TopOfLastSeason;

    public void Load(Action? onComplate)
    {
        if (ProfileManager.Inst is { } manager)
            manager.LoadLastSeasonTop("", top =>
            {
                SetTopOfLastSeason(top);
                onComplate?.Invoke();
            });
        else
            onComplate?.Invoke();
    }

    /// <summary>Sets the best players of the last season without loading them, for sample screens.</summary>
    public static void SetTopOfLastSeason(IRatingProfile[] top) => m_Inst.m_TopOfLastSeason = [.. top.Take(TOP_SIZE)];
}
