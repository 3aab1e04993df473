using Game;

namespace Clans;

public static class ClanMemberRoleEnumConvert
{
    static readonly EnumTexts<eClanMemberRole> s_Names = new("ClanMemberRoleEnumConvert.ToEnum Not found case label: ", "ClanMemberRoleEnumConvert.ToString Not found case label: ");

    public static eClanMemberRole ToEnum(string? text) => s_Names.ToEnum(text, eClanMemberRole._END);
    public static string ToString(eClanMemberRole role) => s_Names.ToText(role);
}
