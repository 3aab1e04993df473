using Clans;

namespace Prof;

partial class Profile
{
    /// <summary>A loaded profile as a row of a leaderboard.</summary>
    public sealed class RatingProfileFacade(IProfile prof) : IRatingProfile
    {
        public string pr_UserId => prof.pr_UserId;
        public string pr_FbId => prof.pr_FbId;
        public string pr_UserName => prof.pr_User.pr_UserName;
        public string pr_Country => prof.pr_Country;
        public int pr_Rating => prof.pr_UserRating.pr_Value;
        public string? pr_ClanName => pr_Clan?.pr_ClanName;
        public ClanIcon? pr_ClanImg => pr_Clan?.pr_ClanIcon;
        public IClanHeaderInfo? pr_Clan => prof.pr_Clans.pr_MyClan;
        public int pr_DeltaRating => 0;
        public int pr_UserLvl => prof.pr_User.pr_UserLevel.pr_Value;
        public int pr_Season => 0;
        public int pr_Day => 0;
    }
}
