using Clans;
using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>The steps by which a stranger becomes known. A hundred accounts are made in a moment, but no day passes faster.</summary>
static class Strangers
{
    static readonly TimeSpan s_Day = TimeSpan.FromDays(1);

    /// <summary>After this time a clan's member is no newcomer there.</summary>
    public static readonly TimeSpan TimeInClan = 3 * s_Day;

    /// <summary>He comes from outside, and has never fought here for as long as a battle lasts. Few of his recordings are kept.</summary>
    public static bool IsUntried(Account player, DocumentObject? account) => player is { Days: <= 0, House.Length: > 0 } && account?.Contains(Accounts.LastDay) != true;

    /// <summary>He came within a day. His recordings are shown last.</summary>
    public static bool HasJustCome(Account player, DateTime now) => Countdown.IsRunning(player.Since + s_Day, s_Day, now);

    /// <summary>So many days of battles make him known here. Where many come at once into an open clan, the others wait for those.</summary>
    public static bool IsKnown(int days) => days >= 3;

    /// <summary>He shares one part of his clan's chat and chest with all who have just come, until a leader promotes him.</summary>
    public static bool IsNewcomer(IClanUser member, DateTime now) => member.pr_MemberRole == eClanMemberRole.MEMBER && Countdown.IsRunning(member.pr_CreateTime + TimeInClan, TimeInClan, now);
}
