using Clans;
using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>
/// Decides how far new players can be trusted. Trust takes days, because a cheater can create many accounts at once, but can't speed
/// up time.
/// </summary>
static class AccountTrust
{
    static readonly TimeSpan s_Day = TimeSpan.FromDays(1);

    /// <summary>How long a new member of a clan counts as a newcomer, see <see cref="IsNewcomer"/>.</summary>
    public static readonly TimeSpan NewcomerTime = 3 * s_Day;

    /// <summary>
    /// True if the player has not yet fought a battle of at least <see cref="BattleLimits.MinDuration"/> on this host. Always
    /// false for the player whose game runs the host. Few recordings of such new players are kept.
    /// </summary>
    public static bool HasNeverFought(Account player, DocumentObject? account) => player is { BattleDays: <= 0, Address.Length: > 0 } && account?.Contains(Accounts.LAST_BATTLE_DAY) != true;

    /// <summary>True if the player's account is less than a day old. The replay TV ranks the recordings of such new players lower.</summary>
    public static bool IsNewAccount(Account player, DateTime now) => Countdown.IsRunning(player.CreateTime + s_Day, s_Day, now);

    /// <summary>True if a player who has fought on this many days counts as known. An open clan only admits a limited number of unknown players.</summary>
    public static bool IsKnown(int days) => days >= 3;

    /// <summary>
    /// True for a clan member who has joined a short time ago, and was not promoted. Newcomers share a limited part of the clan's
    /// chat and chest.
    /// </summary>
    public static bool IsNewcomer(IClanUser member, DateTime now) => member.pr_MemberRole == eClanMemberRole.MEMBER && Countdown.IsRunning(member.pr_CreateTime + NewcomerTime, NewcomerTime, now);
}
