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
    bool IsSeasonApplied => StoredSeason == m_Seasons.pr_Season;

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

    int GetUserRating() => m_Seasons.ClamRating(StoredRating, StoredSeason);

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
            Remember(season, excess);
        }
        m_DataObject.Add("user_rating", val);
    }

    void Remember(int season, int excess)
    {
        var changes = Legendary.GetDataArrayOrCreate("changes");
        if (changes.GetCount() >= REMEMBERED_CHANGES)
            changes.RemoveAt(0);
        var change = changes.AddDataObject();
        change.Add("from", season);
        change.Add("to", m_Seasons.pr_Season);
        change.Add("excess", excess);
    }

    /// <summary>Gives back what seasons have taken that had not come yet: the clock was ahead.</summary>
    void TakeBackEarlySeasons()
    {
        var season = m_Seasons.pr_Season;
        if (season < 0 || StoredSeason <= season || Legendary.GetDataArray("changes") is not { } changes)
            return;
        for (var i = changes.GetCount() - 1; i >= 0 && changes.GetDataObj(i) is { } change && change.Get("to", 0) > season; i--)
        {
            var (from, excess) = (change.Get("from", -1), change.Get("excess", 0));
            m_DataObject.Add("user_rating", StoredRating + excess);
            m_DataObject.Add("legendary_user_rating", StoredTrophies - excess);
            m_DataObject.Add("user_rating_season", from < 0 ? season : from);
            Legendary.Add("show_info_window", true);
            changes.RemoveAt(i);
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
