using NetWork;
using Season;

namespace Clans;

/// <summary>A member of a clan.</summary>
public sealed class ClanUser : IClanUserExt
{
    public enum eKey
    {
        USER_ID = 0,
        USER_NAME = 1,
        AVATAR = 2,
        USER_RATING = 3,
        MEMBER_ROLE = 4,
        CREATE_TIME_TICKS = 5,
        SEASON = 6,
        CARD_DONAT_IN_DAY = 7,
        LAST_ACTIVE_TIME_TICS = 8,
    }

    public enum eKeyDonat
    {
        DAY = 0,
        CARD_COUNT = 1,
    }

    const int DAYS_IN_WEEK = 7;
    const int SECONDS_IN_DAY = 86400;

    /// <summary>A day of donations begins at seven in the morning.</summary>
    const int DAY_OFFSET = 7 * 3600;

    readonly ISeasons m_Seasons;
    readonly Func<DateTime> m_OnGetCurDt;
    readonly Dictionary<int, int> m_CardDonatInDay = [];
    int m_UserRating;
    DateTime m_LastActiveTime;

    public ClanUser(string userId, string userName, eAvatar avatar, int userRating, eClanMemberRole memberRole, DateTime createTime, int season,
        ISeasons seasons, Func<DateTime> onGetCurDt)
    {
        (pr_UserId, pr_UserName, pr_Avatar, m_UserRating, pr_MemberRole) = (userId, userName, avatar, userRating, memberRole);
        pr_CreateTime = m_LastActiveTime = createTime;
        (pr_Season, m_Seasons, m_OnGetCurDt) = (season, seasons, onGetCurDt);
    }

    public ClanUser(NetMessage netMessage, ISeasons seasons, Func<DateTime> onGetCurDt)
    {
        (m_Seasons, m_OnGetCurDt) = (seasons, onGetCurDt);
        var msg = netMessage.To<eKey>();
        pr_UserId = msg.GetString(eKey.USER_ID);
        pr_UserName = ForeignRow.Cut("name", msg.GetString(eKey.USER_NAME));
        pr_Avatar = msg.GetEnum<eAvatar>(eKey.AVATAR);
        m_UserRating = msg.GetInt(eKey.USER_RATING);
        pr_MemberRole = msg.GetEnum<eClanMemberRole>(eKey.MEMBER_ROLE);
        pr_CreateTime = ReadTime(msg, eKey.CREATE_TIME_TICKS);
        pr_Season = msg.Get(eKey.SEASON, -1);
        m_LastActiveTime = ReadTime(msg, eKey.LAST_ACTIVE_TIME_TICS);
        if (!msg.TryGet(eKey.CARD_DONAT_IN_DAY, out NetArray? donations))
            return;
        for (var i = 0; i < donations.GetCount(); i++)
            if (donations.GetNetMessage(i)?.To<eKeyDonat>() is { } donation)
                m_CardDonatInDay[donation.GetInt(eKeyDonat.DAY)] = donation.GetInt(eKeyDonat.CARD_COUNT);
    }

    public ClanUser(IDataObject dataObject, ISeasons seasons, Func<DateTime> onGetCurDt)
    {
        (m_Seasons, m_OnGetCurDt) = (seasons, onGetCurDt);
        pr_UserId = dataObject.ForcedGetString("user_id");
        pr_UserName = dataObject.ForcedGetString("user_name");
        pr_Avatar = AvatarEnumConvert.ToEnum(dataObject.ForcedGetString("avatar"));
        m_UserRating = dataObject.ForcedGetInt("rating");
        pr_MemberRole = ClanMemberRoleEnumConvert.ToEnum(dataObject.ForcedGetString("role"));
        pr_CreateTime = dataObject.ForcedGetDateTime("create_time");
        pr_Season = dataObject.Get("season", -1);
        m_LastActiveTime = dataObject.Get("last_active_time", pr_CreateTime);
        var donations = dataObject.ForcedGetDataArrayOrReturnEmpty("card_donat");
        for (var i = 0; i < donations.GetCount(); i++)
            if (donations.GetDataObj(i) is { } donation)
                m_CardDonatInDay[donation.ForcedGetInt("day")] = donation.ForcedGetInt("card_count");
        if (donations.GetCount() > DAYS_IN_WEEK)
            SerializeToDataObject(dataObject);
    }

    // Ticks from outside may be no date at all.
    static DateTime ReadTime(Msg<eKey> msg, eKey key) => new(Math.Clamp(msg.GetLong(key), 0, DateTime.MaxValue.Ticks));

    public string pr_UserId { get; }
    public string pr_UserName { get; set; }
    public eAvatar pr_Avatar { get; set; }
    public eClanMemberRole pr_MemberRole { get; set; }
    public DateTime pr_CreateTime { get; }
    public int pr_Season { get; private set; }
    public int pr_UserRating => pr_Season == m_Seasons.pr_Season ? m_UserRating : m_Seasons.ClamRatingForNextSeason(m_UserRating);
    public int pr_DonatPerWeek => DonationsOfWeek.Sum(donation => donation.Value);

    int pr_CurrentDayMarker => (int)(((m_OnGetCurDt() - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond - DAY_OFFSET) / SECONDS_IN_DAY);

    KeyValuePair<int, int>[] DonationsOfWeek
    {
        get
        {
            var weekAgo = pr_CurrentDayMarker - DAYS_IN_WEEK;
            return [.. m_CardDonatInDay.Where(donation => donation.Key > weekAgo)];
        }
    }

    public void IncDonat(int cardCount)
    {
        var day = pr_CurrentDayMarker;
        m_CardDonatInDay[day] = m_CardDonatInDay.GetValueOrDefault(day) + cardCount;
    }

    public void SetUserRating(int rating) => (m_UserRating, pr_Season, m_LastActiveTime) = (rating, m_Seasons.pr_Season, m_OnGetCurDt());
    public int GetNotActiveDays() => (int)((m_OnGetCurDt() - m_LastActiveTime).Ticks / TimeSpan.TicksPerDay);

    public NetMessage Serialize()
    {
        var msg = NetMessage.CreateMessage<eKey>();
        msg.Set(eKey.USER_ID, pr_UserId);
        msg.Set(eKey.USER_NAME, pr_UserName);
        msg.Set(eKey.AVATAR, pr_Avatar);
        msg.Set(eKey.USER_RATING, m_UserRating);
        msg.Set(eKey.MEMBER_ROLE, pr_MemberRole);
        msg.Set(eKey.CREATE_TIME_TICKS, pr_CreateTime.Ticks);
        msg.Set(eKey.SEASON, pr_Season);
        var donations = msg.CreateNetArray(eKey.CARD_DONAT_IN_DAY);
        foreach (var (day, count) in DonationsOfWeek)
        {
            var donation = NetMessage.CreateMessage<eKeyDonat>();
            donation.Set(eKeyDonat.DAY, day);
            donation.Set(eKeyDonat.CARD_COUNT, count);
            donations.Add(donation);
        }
        msg.Set(eKey.LAST_ACTIVE_TIME_TICS, m_LastActiveTime.Ticks);
        return msg;
    }

    public void SerializeToDataObject(IDataObject dataObject)
    {
        dataObject.Add("user_id", pr_UserId);
        dataObject.Add("user_name", pr_UserName);
        dataObject.Add("avatar", AvatarEnumConvert.ToString(pr_Avatar));
        dataObject.Add("rating", m_UserRating);
        dataObject.Add("role", ClanMemberRoleEnumConvert.ToString(pr_MemberRole));
        dataObject.Add("create_time", pr_CreateTime);
        dataObject.Add("season", pr_Season);
        dataObject.Add("last_active_time", m_LastActiveTime);
        var donations = dataObject.CreateDataArray("card_donat");
        foreach (var (day, count) in DonationsOfWeek)
        {
            var donation = donations.AddDataObject();
            donation.Add("day", day);
            donation.Add("card_count", count);
        }
    }
}
