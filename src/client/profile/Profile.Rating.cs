using Deffered;
using NetWork;

namespace Prof;

/// <summary>
/// The rating. What a change of season takes is worked out when somebody reads it, and stored with the first change in the
/// new season.
/// </summary>
partial class Profile
{
    const int REMEMBERED_CHANGES = 5;

    /// <summary>The last changes of season.</summary>
    IDataObject Legendary => m_DataObject.GetDataObjOrCreate("legendary_rating");

    int StoredRating => m_DataObject.Get("user_rating", 0);
    int StoredSeason => m_DataObject.Get("user_rating_season", -1);
    int StoredTrophies => m_DataObject.Get("legendary_user_rating", 0);

    bool IsSeasonApplied
    {
        get
        {
            if (StoredSeason != m_Seasons.pr_Season)
                FollowClock();
            return StoredSeason == m_Seasons.pr_Season;
        }
    }

    /// <summary>What a change of season takes from the stored rating.</summary>
    int Excess => StoredRating - m_Seasons.ClamRatingForNextSeason(StoredRating);

    public IValueWrite<int> pr_UserRating => m_UserRating;
    public IValueWrite<int> pr_UserRatingMax => m_UserRatingMax;
    public int pr_UserRatingMaxInCurrentSeason => GetUserRating();
    public int pr_LegendaryTrophies => IsSeasonApplied ? StoredTrophies : StoredTrophies + Excess;
    public int pr_LegendaryTrophiesLastSeason => IsSeasonApplied ? Legendary.Get("legendary_rating_last_rating", 0) : Excess;
    public bool pr_IsNeedCalcShowLegendaryTrophiesWindowInfo => IsSeasonApplied ? !Legendary.Get("show_info_window", false) : Excess > 0;

    public int pr_UserRatingInPrevSeason
    {
        get
        {
            var previous = m_Seasons.pr_Season - 1;
            return previous < 0 ? 0 : m_DataObject.GetDataObjOrCreate("season_rating_slots").Get($"season_{previous}", 0);
        }
    }

    public void MarkShowAddLegendaryTrophiesWindowInfo()
    {
        SetUserRating(GetUserRating());
        Legendary.Add("show_info_window", true);
    }

    int GetUserRating() => IsSeasonApplied ? StoredRating : StoredRating - Excess;

    void SetUserRating(int val)
    {
        if (!IsSeasonApplied)
        {
            var (season, excess) = (StoredSeason, Excess);
            if (excess > 0)
            {
                m_DataObject.Add("legendary_user_rating", StoredTrophies + excess);
                Legendary.Add("legendary_rating_last_rating", excess);
            }
            Legendary.Add("show_info_window", excess <= 0);
            m_DataObject.Add("user_rating_season", m_Seasons.pr_Season);
            Remember(Legendary.GetDataArrayOrCreate("changes"), season, m_Seasons.pr_Season, excess, m_CounterTimeStamp.pr_TimeStamp);
        }
        m_DataObject.Add("user_rating", val);
    }

    static IDataObject Remember(IDataArray changes, int from, int to, int excess, DateTime at)
    {
        if (changes.GetCount() >= REMEMBERED_CHANGES)
            changes.RemoveAt(0);
        var change = changes.AddDataObject();
        change.Add("from", from);
        change.Add("to", to);
        change.Add("excess", excess);
        change.Add("at", at);
        return change;
    }

    static IDataObject? TakeLast(IDataArray changes, Func<IDataObject, bool>? isWanted = null)
    {
        var index = changes.GetCount() - 1;
        if (changes.GetDataObj(index) is not { } last || isWanted?.Invoke(last) == false)
            return null;
        changes.RemoveAt(index);
        return last;
    }

    /// <summary>
    /// When the clock goes back, so do the seasons that have not come yet: it was ahead. If it was right, and is behind only
    /// now, they come again as they were; else each takes what it has to take when it comes.
    /// </summary>
    void FollowClock()
    {
        var (season, now) = (m_Seasons.pr_Season, m_CounterTimeStamp.pr_TimeStamp);
        if (season < 0 || StoredSeason < 0)
            return;
        var (changes, undone) = (Legendary.GetDataArrayOrCreate("changes"), Legendary.GetDataArrayOrCreate("undone_changes"));
        while (StoredSeason > season)
        {
            var last = TakeLast(changes);
            var (from, excess) = (last?.Get("from", -1) ?? -1, last?.Get("excess", 0) ?? 0);
            // The first one that is known follows none.
            var back = from >= 0 && from < StoredSeason ? from : season;
            Remember(undone, from, StoredSeason, excess, last?.Get("at", default(DateTime)) ?? default).Add("back", back);
            Move(back, -excess);
        }
        while (TakeLast(undone, IsAgain) is { } next)
        {
            // Nobody ends below the season's limit for what he has lost meanwhile.
            var excess = Math.Min(next.Get("excess", 0), Excess);
            Remember(changes, next.Get("from", -1), next.Get("to", -1), excess, next.Get("at", now));
            Move(next.Get("to", -1), excess);
        }

        bool IsAgain(IDataObject change) =>
            change.Get("back", -1) == StoredSeason && change.Get("to", -1) is var to && to > StoredSeason && to <= season && change.Get("at", now) <= now;

        void Move(int to, int excess)
        {
            m_DataObject.Add("user_rating", StoredRating - excess);
            m_DataObject.Add("legendary_user_rating", StoredTrophies + excess);
            m_DataObject.Add("user_rating_season", to);
            Legendary.Add("show_info_window", true);
        }
    }

    void OnRatingChange(int value)
    {
        if (m_UserRatingMax.pr_Value < value)
            m_UserRatingMax.pr_Value = value;
        RaiseMax("season", m_Seasons.pr_Season, value);
        RaiseMax("day", m_Seasons.pr_Day, value);
    }

    /// <summary>Keeps the highest rating of this and of the last season or day.</summary>
    void RaiseMax(string span, int number, int rating)
    {
        var slots = m_DataObject.GetDataObjOrCreate($"{span}_rating_slots");
        var (current, previous) = ($"{span}_{number}", $"{span}_{number - 1}");
        if (slots.Get(current, 0) < rating)
            slots.Add(current, rating);
        slots.RemoveKeys(key => key != current && key != previous);
    }
}
