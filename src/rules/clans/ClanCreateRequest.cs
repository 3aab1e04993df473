using Season;

namespace Clans;

/// <summary>What a player can set of his clan.</summary>
public struct sClanData
{
    public string clanName;
    public ClanIcon icon;
    public string description;
    public eClanType clanType;

    /// <summary>Needed to get in.</summary>
    public int trophies;

    public string location;
}

public sealed class ClanCreateRequest(IClanUserExt chief, string clanName, string clanDescription, eClanType clanType, ClanIcon clanIcon, int minRatingForEnter, string country)
    : IClanCreateRequest
{
    public enum eKey
    {
        CHIEF = 0,
        CLAN_NAME = 1,
        CLAN_DESCRIPTION = 2,
        CLAN_TYPE = 3,
        CLAN_ICON = 4,
        MIN_RATING_FOR_ENTER = 5,
        COUNTRY = 6,
    }

    public ClanCreateRequest(Msg<eKey> message, ISeasons seasons, Func<DateTime> onGetCurDt) : this(
        new ClanUser(message.GetNetMessage(eKey.CHIEF) ?? new Msg<eKey>(), seasons, onGetCurDt), message.GetString(eKey.CLAN_NAME), message.GetString(eKey.CLAN_DESCRIPTION),
        message.GetEnum<eClanType>(eKey.CLAN_TYPE), new ClanIcon(message.GetInt(eKey.CLAN_ICON)), message.GetInt(eKey.MIN_RATING_FOR_ENTER), message.GetString(eKey.COUNTRY)) { }

    public IClanUserExt pr_Chief => chief;
    public string pr_ClanName => clanName;
    public string pr_ClanDescription => clanDescription;
    public eClanType pr_ClanType => clanType;
    public ClanIcon pr_ClanIcon => clanIcon;
    public int pr_MinRatingForEnter => minRatingForEnter;
    public string pr_Country => country;

    public NetMessage Serialize()
    {
        var msg = new Msg<eKey>();
        msg.Set(eKey.CHIEF, chief.Serialize());
        msg.Set(eKey.CLAN_NAME, clanName);
        msg.Set(eKey.CLAN_DESCRIPTION, clanDescription);
        msg.Set(eKey.CLAN_TYPE, clanType);
        msg.Set(eKey.CLAN_ICON, clanIcon.pr_Index);
        msg.Set(eKey.MIN_RATING_FOR_ENTER, minRatingForEnter);
        msg.Set(eKey.COUNTRY, country);
        return msg;
    }
}
