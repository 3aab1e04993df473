using NetWork;
using Season;

namespace Clans;

/// <summary>A clan as lists, invites and answers show it.</summary>
public class ClanHeaderResponse : IClanHeaderResponse
{
    public enum eKey
    {
        CLAN_ID = 0,
        CLAN_PUBLICID = 1,
        CLAN_NAME = 2,
        CLAN_TYPE = 3,
        CLAN_ICON = 4,
        CLAN_MEMBER_COUNT = 5,
        RATING_FOR_ENTER = 6,
        COUNTRY = 7,
        CLAN_RATING = 8,
        CLAN_RATING_NEXT_SEASON = 9,
        SEASON = 10,
        JOIN_INDEX = 11,
    }

    readonly string m_ClanId, m_ClanPublicId, m_ClanName, m_Country;
    readonly eClanType m_ClanType;
    readonly ClanIcon m_ClanIcon;
    readonly int m_MembersCount, m_RatingForEnter, m_ClanRating, m_ClanRatingNextSeason, m_Season;
    readonly ISeasons m_Seasons;
    readonly float m_JoinIndex;

    public ClanHeaderResponse(string clanId, string clanPublicId, string clanName, eClanType clanType, ClanIcon clanIcon, int membersCount,
        int ratingForEnter, string country, int clanRating, int clanRatingNextSeason, int season, float joinIndex, ISeasons seasons)
    {
        (m_ClanId, m_ClanPublicId, m_ClanName, m_ClanType, m_ClanIcon) = (clanId, clanPublicId, clanName, clanType, clanIcon);
        (m_MembersCount, m_RatingForEnter, m_Country) = (membersCount, ratingForEnter, country);
        (m_ClanRating, m_ClanRatingNextSeason, m_Season, m_JoinIndex, m_Seasons) = (clanRating, clanRatingNextSeason, season, joinIndex, seasons);
    }

    public ClanHeaderResponse(NetMessage netMessage, ISeasons seasons)
    {
        var msg = netMessage.To<eKey>();
        m_ClanId = msg.GetString(eKey.CLAN_ID);
        m_ClanPublicId = msg.GetString(eKey.CLAN_PUBLICID);
        m_ClanName = ForeignRow.Cut("name", msg.GetString(eKey.CLAN_NAME));
        m_ClanType = msg.GetEnum<eClanType>(eKey.CLAN_TYPE);
        m_ClanIcon = new ClanIcon(msg.GetInt(eKey.CLAN_ICON));
        m_MembersCount = msg.GetInt(eKey.CLAN_MEMBER_COUNT);
        m_RatingForEnter = msg.GetInt(eKey.RATING_FOR_ENTER);
        m_Country = msg.GetString(eKey.COUNTRY);
        m_ClanRating = msg.GetInt(eKey.CLAN_RATING);
        m_ClanRatingNextSeason = msg.GetInt(eKey.CLAN_RATING_NEXT_SEASON);
        m_Season = msg.GetInt(eKey.SEASON);
        m_JoinIndex = msg.GetFloat(eKey.JOIN_INDEX);
        m_Seasons = seasons;
    }

    public ClanHeaderResponse(IDataObject dataObject, ISeasons seasons)
    {
        m_ClanId = dataObject.ForcedGetString("clan_id");
        m_ClanPublicId = dataObject.ForcedGetString("clan_publicid");
        m_ClanName = dataObject.ForcedGetString("clan_name");
        m_ClanType = ClanTypeEnumConvert.ToEnum(dataObject.ForcedGetString("clan_type"));
        m_ClanIcon = new ClanIcon(dataObject.ForcedGetInt("clan_icon"));
        m_MembersCount = dataObject.ForcedGetInt("clan_member_count");
        m_RatingForEnter = dataObject.ForcedGetInt("rating_for_enter");
        m_Country = dataObject.ForcedGetString("country");
        m_ClanRating = dataObject.ForcedGetInt("clan_rating");
        m_ClanRatingNextSeason = dataObject.ForcedGetInt("rating_next_season");
        m_Season = dataObject.ForcedGetInt("season");
        m_JoinIndex = dataObject.Get("join_index", 0f);
        m_Seasons = seasons;
    }

    public virtual string pr_ClanId => m_ClanId;
    public virtual string pr_ClanPublicId => m_ClanPublicId;
    public virtual string pr_ClanName => m_ClanName;
    public virtual eClanType pr_ClanType => m_ClanType;
    public virtual ClanIcon pr_ClanIcon => m_ClanIcon;
    public virtual int pr_MembersCount => m_MembersCount;
    public virtual int pr_RatingForEnter => m_RatingForEnter;
    public virtual string pr_Country => m_Country;
    public virtual int pr_ClanRating => m_Season == m_Seasons.pr_Season ? m_ClanRating : m_ClanRatingNextSeason;
    public virtual int pr_ClanRatingNextSeason => m_ClanRatingNextSeason;
    public virtual int pr_Season => m_Season;
    public virtual float pr_JoinIndex => m_JoinIndex;

    public virtual int pr_DeltaRating
    {
        get
        {
            Assert.Check(false, "ClanHeaderResponse.pr_DeltaRating Not implementation");
            return 0;
        }
    }

    public virtual NetMessage Serialize()
    {
        var msg = NetMessage.CreateMessage<eKey>();
        msg.Set(eKey.CLAN_ID, m_ClanId);
        msg.Set(eKey.CLAN_PUBLICID, m_ClanPublicId);
        msg.Set(eKey.CLAN_NAME, m_ClanName);
        msg.Set(eKey.CLAN_TYPE, m_ClanType);
        msg.Set(eKey.CLAN_ICON, m_ClanIcon.pr_Index);
        msg.Set(eKey.CLAN_MEMBER_COUNT, m_MembersCount);
        msg.Set(eKey.RATING_FOR_ENTER, m_RatingForEnter);
        msg.Set(eKey.COUNTRY, m_Country);
        msg.Set(eKey.CLAN_RATING, m_ClanRating);
        msg.Set(eKey.CLAN_RATING_NEXT_SEASON, m_ClanRatingNextSeason);
        msg.Set(eKey.SEASON, m_Season);
        msg.Set(eKey.JOIN_INDEX, m_JoinIndex);
        return msg;
    }

    public virtual void SerializeToDataObject(IDataObject dataObject)
    {
        dataObject.Add("clan_id", m_ClanId);
        dataObject.Add("clan_publicid", m_ClanPublicId);
        dataObject.Add("clan_name", m_ClanName);
        dataObject.Add("clan_type", ClanTypeEnumConvert.ToString(m_ClanType));
        dataObject.Add("clan_icon", m_ClanIcon.pr_Index);
        dataObject.Add("clan_member_count", m_MembersCount);
        dataObject.Add("rating_for_enter", m_RatingForEnter);
        dataObject.Add("country", m_Country);
        dataObject.Add("clan_rating", m_ClanRating);
        dataObject.Add("rating_next_season", m_ClanRatingNextSeason);
        dataObject.Add("season", m_Season);
        dataObject.Add("join_index", m_JoinIndex);
    }
}
