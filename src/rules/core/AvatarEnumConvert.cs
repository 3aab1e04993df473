namespace Game;

/// <summary>Converts avatars to their names in the configuration and in stored data, and back.</summary>
public static class AvatarEnumConvert
{
    static readonly EnumTexts<eAvatar> s_Texts = new(
        "AvatarEnumConvert.ToEnum Not found case label: ",
        "AvatarEnumConvert.ToEnum Not found case label: ");

    public static eAvatar ToEnum(string? avatar) => s_Texts.ToEnum(avatar, eAvatar._END);

    public static string ToString(eAvatar avatar) => s_Texts.ToText(avatar);
}
