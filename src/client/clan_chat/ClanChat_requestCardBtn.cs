using Prof;
using ProfConfig;
using RTimeStamp;

public static class ClanChat_requestCardBtn
{
    /// <summary>Until the player may ask his clan for another card.</summary>
    public static int pr_SecondsLeft
    {
        get
        {
            var passed = (CloudTimeStamp.Inst!.GetTimeStamp() - ProfileManager.Inst!.MyProf.pr_Clans.pr_LastCardRequestTime).TotalSeconds;
            return (int)Math.Max(0, ProfileConfigManager.Inst!.pr_Conf!.pr_Clans.pr_ClanRequestCards.pr_DelayBetweenRequests_sec - passed);
        }
    }
}
