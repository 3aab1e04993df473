using System.Globalization;

namespace ZORIZ;

/// <summary>The rules of writing that go with a language code of the game.</summary>
public static class Languages
{
    // Some codes are the language's own name.
    static readonly Dictionary<string, string> s_Names = new()
    {
        ["中文"] = "zh-Hans",
        ["한국어"] = "ko",
        ["日本語"] = "ja",
        ["臺灣話"] = "zh-Hant",
        ["Português"] = "pt",
        ["עִברִית"] = "he",
        ["عربى"] = "ar",
        ["Bahasa_indonesaia"] = "id",
        ["Українська"] = "uk",
    };

    /// <summary>One that any file system can hold, and the name of its rules of writing.</summary>
    public static string GetPlainName(string language) => s_Names.GetValueOrDefault(language, language);

    public static CultureInfo GetCulture(string language)
    {
        try
        {
            return CultureInfo.GetCultureInfo(GetPlainName(language));
        }
        catch (CultureNotFoundException)
        {
            return CultureInfo.InvariantCulture;
        }
    }
}
