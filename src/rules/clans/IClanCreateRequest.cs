namespace Clans;

public interface IClanCreateRequest
{
    IClanUserExt pr_Chief { get; }
    string pr_ClanName { get; }
    string pr_ClanDescription { get; }
    eClanType pr_ClanType { get; }
    ClanIcon pr_ClanIcon { get; }
    int pr_MinRatingForEnter { get; }
    string pr_Country { get; }
    NetMessage Serialize();
}
