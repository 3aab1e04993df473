namespace Game;

/// <summary>Converts chests to their names in the configuration and in stored data, and back.</summary>
public static class ChestEnumConvert
{
    static readonly EnumTexts<eChest> s_Texts = new(
        "ChestEnumConvert.ToEnum Not found case label: ",
        "ChestEnumConvert.ToString Not found case label: ");

    public static eChest ToEnum(string? chest) => s_Texts.ToEnum(chest, eChest._END);

    public static string ToString(eChest chest) => s_Texts.ToText(chest);

    static readonly string[] s_Skins =
    [
        "1chest_wooden", "1chest_wooden", "7chest_iron", "8chest_golden", "6chest_killer", "4chest_magical",
        "9chest_giantic", "3chest_superMagical", "2chest_epic", "5chest_legendary", "5chest_legendary",
        "11top3chest_1", "12top3chest_2", "13top3chest_3", "8chest_golden", "17RubyChest", "default", "christmasbox",
    ];

    /// <summary>Returns the name of the chest's skin in the animation of chests.</summary>
    public static string AnimSkin(eChest chest) =>
        EnumTexts<eChest>.Find(s_Skins, chest, "ChestEnumConvert.AnimSkin Not found case label: ");
}
