namespace Game;

/// <summary>The names and text ids of the roles of cards.</summary>
public static class RoleTypeConvert
{
    static readonly EnumTexts<eRoleType> s_Texts = new(
        "RoleTypeConvert.ToEnum: unknown val ",
        "RoleTypeConvert.ToString: unknown val ");

    public static eRoleType ToEnum(string? val) => s_Texts.ToEnum(val, eRoleType._END);

    public static string ToString(eRoleType val) => s_Texts.ToText(val);

    static readonly string[] s_StringIds = ["TROOP_DAMAGE_DEALER", "TROOP_SUPPORT", "TROOP_TANK"];

    public static string GetStringId(eRoleType val) =>
        EnumTexts<eRoleType>.Find(s_StringIds, val, "RoleTypeConvert.GetStringId: unknown val ");
}
