namespace Game;

/// <summary>Converts kinds of holiday objects to texts, and back. The names of their visual templates contain these texts.</summary>
public static class HolidayEventObjEnumConvert
{
    static readonly EnumTexts<eHolidayEventObj> s_Texts = new(
        "HolidayEventObjEnumConvert.ToEnum Incorrect case label: ",
        "HolidayEventObjEnumConvert.ToEnum Incorrect case label: ",
        name => name == nameof(eHolidayEventObj.NEW_YEAR_OBJ) ? "NEW_YEAR_OBj" : name);

    public static eHolidayEventObj ToEnum(string? obj) => s_Texts.ToEnum(obj, eHolidayEventObj._END);

    public static string ToString(eHolidayEventObj obj) => s_Texts.ToText(obj);
}
