namespace Clans;

/// <summary>The names and text ids of the types of clans.</summary>
public static class ClanTypeEnumConvert
{
    static readonly EnumTexts<eClanType> s_Names = new("ClanTypeEnumConvert.ToEnum Not found case label: ", "ClanTypeEnumConvert.ToString Not found case label: ");
    static readonly string[] s_StringIds = ["CLAN_CREATE_WIN_OPEN", "CLAN_CREATE_WIN_INVITE", "CLAN_CREATE_WIN_CLOSED"];

    public static eClanType ToEnum(string? text) => s_Names.ToEnum(text, eClanType._END);
    public static string ToString(eClanType clanType) => s_Names.ToText(clanType);

    /// <summary>Returns the id of the text that names the type.</summary>
    public static string GetStringId(eClanType clanType) =>
        EnumTexts<eClanType>.Find(s_StringIds, clanType, "ClanTypeEnumConvert.GetStringId: Not found case label: ", s_StringIds[0]);
}
