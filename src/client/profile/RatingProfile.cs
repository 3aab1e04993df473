using Clans;
using NetWork;
using Season;

namespace Prof;

/// <summary>One row of a leaderboard or of a friend list.</summary>
public interface IRatingProfile
{
    string pr_UserId { get; }
    string pr_FbId { get; }
    string pr_UserName { get; }
    string pr_Country { get; }
    int pr_Rating { get; }

    /// <summary>Null if the player has no clan.</summary>
    string? pr_ClanName { get; }

    /// <summary>Null if the player has no clan.</summary>
    ClanIcon? pr_ClanImg { get; }

    /// <summary>Null if the player has no clan.</summary>
    IClanHeaderInfo? pr_Clan { get; }

    /// <summary>Number of places that the player has gained on the current season's leaderboard since yesterday; negative if he has lost some. 0 in other lists.</summary>
    int pr_DeltaRating { get; }

    int pr_UserLvl { get; }

    /// <summary>The season in which the rating record was last updated; 0 if the row comes from a profile instead.</summary>
    int pr_Season { get; }

    /// <summary>The day on which the rating record was last updated; 0 if the row comes from a profile instead.</summary>
    int pr_Day { get; }
}

/// <summary>A row of a leaderboard, with members that only <see cref="ProfileManager"/> uses.</summary>
public interface IRatingProfile_internal : IRatingProfile
{
    /// <summary>True if the rating record was updated with new values from the player's profile, and must be saved.</summary>
    bool pr_IsModifyDataObject { get; }

    new int pr_DeltaRating { get; set; }
}

/// <summary>A stored rating record as a row of a leaderboard.</summary>
public sealed class RatingProfile : IRatingProfile_internal
{
    readonly IDataObject m_DataObject;
    readonly ISeasons m_Season;
    readonly bool m_IsClampSeasonRating;

    /// <summary>The rating, cached for one frame, because sorting reads it many times.</summary>
    int m_RatingCache;

    long m_RatingCacheFrame = -1;

    /// <param name="isClampSeasonRating">True to reduce a rating from an earlier season to what the player keeps in the current season.</param>
    /// <param name="profile">The profile whose values are copied into the record; null to leave it unchanged.</param>
    public RatingProfile(IDataObject dataObject, ISeasons season, bool isClampSeasonRating, IProfile? profile)
    {
        (m_DataObject, m_Season, m_IsClampSeasonRating) = (dataObject, season, isClampSeasonRating);
        if (profile is not null)
            InitDataObjectByProfile(profile);
    }

    public bool pr_IsModifyDataObject { get; private set; }
    public int pr_DeltaRating { get; set; }

    public string pr_UserId => m_DataObject.ForcedGetString("user_id");
    public string pr_FbId => m_DataObject.Get("fb_id", "");
    public string pr_UserName => m_DataObject.ForcedGetString("user_name");
    public string pr_Country => m_DataObject.Get("country", "");
    public int pr_UserLvl => m_DataObject.Get("user_lvl", 0);
    public int pr_Season => m_DataObject.Get("season", 0);
    public int pr_Day => m_DataObject.Get("day", 0);
    public string? pr_ClanName => m_DataObject.TryGet("clan_name", out string name) ? name : null;
    public ClanIcon? pr_ClanImg => m_DataObject.TryGet("clan_img", out int index) ? new(index) : null;
    public IClanHeaderInfo? pr_Clan => pr_ClanName is { } name && pr_ClanImg is { } icon ? new ClanHeaderInfo(name, icon) : null;

    public int pr_Rating
    {
        get
        {
            if (m_RatingCacheFrame != Clock.Frame)
            {
                var rating = m_DataObject.Get("rating", 0);
                m_RatingCache = m_IsClampSeasonRating ? m_Season.ClamRating(rating, m_DataObject.Get("season", -1)) : rating;
                m_RatingCacheFrame = Clock.Frame;
            }
            return m_RatingCache;
        }
    }

    void InitDataObjectByProfile(IProfile profile)
    {
        Set("user_id", profile.pr_UserId);
        Set("fb_id", profile.pr_FbId);
        Set("country", profile.pr_Country);
        Set("ip", profile.pr_Ip);
        Set("user_name", profile.pr_User.pr_UserName);
        Set("user_lvl", profile.pr_User.pr_UserLevel.pr_Value);
        Set("rating", profile.pr_UserRating.pr_Value);
        Set("season", m_Season.pr_Season);
        Set("day", m_Season.pr_Day);
        if (profile.pr_Clans.pr_MyClan is { } clan)
        {
            Set("clan_name", clan.pr_ClanName);
            Set("clan_img", clan.pr_ClanIcon.pr_Index);
        }
        else if (pr_ClanName is not null)
        {
            m_DataObject.Remove("clan_name");
            m_DataObject.Remove("clan_img");
            pr_IsModifyDataObject = true;
        }
    }

    void Set(string key, string val)
    {
        if (m_DataObject.TryGet(key, out string stored) && stored == val)
            return;
        m_DataObject.Add(key, val);
        pr_IsModifyDataObject = true;
    }

    void Set(string key, int val)
    {
        if (m_DataObject.TryGet(key, out int stored) && stored == val)
            return;
        m_DataObject.Add(key, val);
        pr_IsModifyDataObject = true;
    }

    /// <summary>The name and emblem of a clan, as stored in a rating record.</summary>
    public sealed class ClanHeaderInfo(string clanName, ClanIcon clanIcon) : IClanHeaderInfo
    {
        public string pr_ClanName => clanName;
        public ClanIcon pr_ClanIcon => clanIcon;
    }
}
