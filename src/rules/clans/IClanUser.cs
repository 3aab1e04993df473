using NetWork;

namespace Clans;

public interface IClanUser
{
    string pr_UserId { get; }
    string pr_UserName { get; }
    eAvatar pr_Avatar { get; }

    /// <summary>The rating as it counts in the current season.</summary>
    int pr_UserRating { get; }

    eClanMemberRole pr_MemberRole { get; }
    DateTime pr_CreateTime { get; }
    int pr_Season { get; }
    int pr_DonatPerWeek { get; }
    NetMessage Serialize();
    void SerializeToDataObject(IDataObject dataObject);
}

public interface IClanUserExt : IClanUser
{
    new string pr_UserName { get; set; }
    new eAvatar pr_Avatar { get; set; }
    new eClanMemberRole pr_MemberRole { get; set; }
    void IncDonat(int cardCount);
    void SetUserRating(int rating);
    int GetNotActiveDays();
}
