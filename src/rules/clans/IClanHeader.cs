using NetWork;

namespace Clans;

public interface IClanHeaderInfo
{
    string pr_ClanName { get; }
    ClanIcon pr_ClanIcon { get; }
}

public interface IClanHeader : IClanHeaderInfo
{
    string pr_ClanId { get; }

    /// <summary>The tag that players type after "#".</summary>
    string pr_ClanPublicId { get; }

    eClanType pr_ClanType { get; }
    int pr_MembersCount { get; }
}

public interface IClanHeaderExt : IClanHeader
{
    int pr_RatingForEnter { get; }
    string pr_Country { get; }
}

public interface IClanHeaderRating : IClanHeaderExt
{
    /// <summary>The rating as it counts in the current season.</summary>
    int pr_ClanRating { get; }

    int pr_ClanRatingNextSeason { get; }
    int pr_Season { get; }

    /// <summary>The change of place in a top list.</summary>
    int pr_DeltaRating { get; }

    float pr_JoinIndex { get; }
}

public interface IClanHeaderResponse : IClanHeaderRating
{
    NetMessage Serialize();
    void SerializeToDataObject(IDataObject dataObject);
}
