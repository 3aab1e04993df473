namespace Clans;

/// <summary>The skulls that a member has won for the clan's chest in one of its seasons.</summary>
public interface ISeasonChestUser
{
    string pr_UserId { get; }
    int pr_Sculls { get; }
    int pr_Season { get; }
    NetMessage Serialize();
}

public sealed class SeasonChestUser(string userId, int sculls, int season) : ISeasonChestUser
{
    public enum eKey { USER_ID = 0, SCULLS = 1, SEASON = 2 }

    public SeasonChestUser(NetMessage message) : this(message.To<eKey>().GetString(eKey.USER_ID), message.To<eKey>().GetInt(eKey.SCULLS), message.To<eKey>().GetInt(eKey.SEASON)) { }

    public string pr_UserId => userId;
    public int pr_Sculls => sculls;
    public int pr_Season => season;

    public NetMessage Serialize()
    {
        var msg = new Msg<eKey>();
        msg.Set(eKey.USER_ID, userId);
        msg.Set(eKey.SCULLS, sculls);
        msg.Set(eKey.SEASON, season);
        return msg;
    }
}
