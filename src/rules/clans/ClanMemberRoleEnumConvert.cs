namespace Clans;

/// <summary>The names of the roles in a clan, and what each role is allowed to do.</summary>
public static class ClanMemberRoleEnumConvert
{
    static readonly EnumTexts<eClanMemberRole> s_Names = new("ClanMemberRoleEnumConvert.ToEnum Not found case label: ", "ClanMemberRoleEnumConvert.ToString Not found case label: ");

    public static eClanMemberRole ToEnum(string? text) => s_Names.ToEnum(text, eClanMemberRole._END);
    public static string ToString(eClanMemberRole role) => s_Names.ToText(role);

    public static string GetStringId(eClanMemberRole role)
    {
        Assert.Check(role is >= 0 and < eClanMemberRole._END, $"ClanMemberRoleEnumConvert.GetStringId Not found case label: {role}");
        return role switch
        {
            eClanMemberRole.MEMBER => "CLAN_INFO_WIN_MEMBER",
            eClanMemberRole.ELDER => "CLAN_INFO_WIN_ELDER",
            eClanMemberRole.CO_DIRECTOR => "CLAN_INFO_WIN_CO_LEADER",
            eClanMemberRole.CHIEF => "CLAN_INFO_WIN_LEADER",
            _ => "",
        };
    }

    public static bool IsCanDemote(eClanMemberRole myRole, eClanMemberRole otherRole) => otherRole > eClanMemberRole.MEMBER && otherRole < myRole;
    public static bool IsCanPromote(eClanMemberRole myRole, eClanMemberRole otherRole) => myRole >= eClanMemberRole.CO_DIRECTOR && otherRole < myRole;
    public static bool IsCanKick(eClanMemberRole myRole, eClanMemberRole otherRole) => myRole > eClanMemberRole.MEMBER && otherRole == eClanMemberRole.MEMBER;
    public static bool IsCanSendInviteToUserWithoutClan(eClanMemberRole role) => role is eClanMemberRole.ELDER or eClanMemberRole.CO_DIRECTOR or eClanMemberRole.CHIEF;
    public static bool IsCanAnswerOnJoinRequest(eClanMemberRole role) => IsCanSendInviteToUserWithoutClan(role);
    public static bool IsCanSendMessageToAllUsersClan(eClanMemberRole role) => role is eClanMemberRole.CO_DIRECTOR or eClanMemberRole.CHIEF;
    public static bool IsCanModifyClanSettings(eClanMemberRole role) => role is eClanMemberRole.CO_DIRECTOR or eClanMemberRole.CHIEF;
    public static bool IsPromotion(eClanMemberRole fromRole, eClanMemberRole toRole) => fromRole < toRole;
    public static eClanMemberRole GetNextPromotionRole(eClanMemberRole role) => Step(role, 1, "GetNextPromotionRole");
    public static eClanMemberRole GetNextDemoteRole(eClanMemberRole role) => Step(role, -1, "GetNextDemoteRole");

    static eClanMemberRole Step(eClanMemberRole role, int by, string name)
    {
        if (role is >= eClanMemberRole.MEMBER and <= eClanMemberRole.CHIEF)
            return (eClanMemberRole)Math.Clamp((int)role + by, (int)eClanMemberRole.MEMBER, (int)eClanMemberRole.CHIEF);
        Assert.Check(false, $"ClanMemberRole.{name}: {role}");
        return eClanMemberRole.MEMBER;
    }
}
