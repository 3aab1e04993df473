namespace Game;

/// <summary>Converts holiday objects to the texts that the names of their visual templates contain, and back.</summary>
public static class HolidayEventObjEnumConvert
{
    static readonly EnumTexts<eHolidayEventObj> s_Texts = new(
        "HolidayEventObjEnumConvert.ToEnum Incorrect case label: ",
        "HolidayEventObjEnumConvert.ToEnum Incorrect case label: ",
        name => name == nameof(eHolidayEventObj.NEW_YEAR_OBJ) ? "NEW_YEAR_OBj" : name);

    public static eHolidayEventObj ToEnum(string? obj) => s_Texts.ToEnum(obj, eHolidayEventObj._END);

    public static string ToString(eHolidayEventObj obj) => s_Texts.ToText(obj);
}
