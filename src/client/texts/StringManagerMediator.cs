using Quillmark.Engine;
using ZORIZ;

/// <summary>Chooses the game's language: the player's, or else the device's.</summary>
public sealed class StringManagerMediator : Component
{
    const string LANG_KEY = "JX_LANG";

    // Some codes are the language's own name.
    static readonly OrderedDictionary<string, string> s_Names = new()
    {
        ["en"] = "English",
        ["ru"] = "Русский",
        ["es"] = "Español",
        ["fr"] = "Français",
        ["de"] = "Deutsche",
        ["it"] = "Italiano",
        ["中文"] = "中文",
        ["한국어"] = "한국어",
        ["日本語"] = "日本語",
        ["臺灣話"] = "臺灣話",
        ["Português"] = "Português",
        ["\u05E2\u05B4\u05D1\u05E8\u05B4\u05D9\u05EA"] = "\u05EA\u05D9\u05B4\u05E8\u05D1\u05B4\u05E2",
        ["\u0639\u0631\u0628\u0649"] = "\uFBFD\uFE91\uFEAE\uFECB",
        ["Bahasa_indonesaia"] = "Bahasa indonesaia",
        ["Українська"] = "Українська",
        ["nl"] = "Nederlands",
        ["hi"] = "हिन्दी; हिंदी",
        ["no"] = "Norsk",
        ["tr"] = "Türkçe",
    };

    static readonly SceneSlot<StringManagerMediator> m_Inst = new();

    /// <summary>In the order in which the player is shown them.</summary>
    public static IEnumerable<string> pr_Languages => s_Names.Keys;

    public static void SwitchLanguages(string newLanguage)
    {
        if (m_Inst.Current is { } inst)
            inst.SwitchLanguage_w(newLanguage);
        else
            Assert.Check(false, "StringManagerMediator.SwitchLanguages: m_Inst == null");
    }

    public static string GetLanguageName(string lang)
    {
        if (s_Names.TryGetValue(lang, out var name))
            return name;
        Assert.Check(false, "StringsManagerMediator.GetLanguageName: unknown lang " + lang);
        return s_Names["en"];
    }

    /// <summary>
    /// The same for a label. Names that run from right to left are kept as they are seen; only Hindi's letters have still to be joined.
    /// </summary>
    public static string GetShownName(string lang) => (lang == "hi" ? "" : TextLayout.AsItStands) + GetLanguageName(lang);

    public string GetLanguageFromProfile() => Preferences.GetText(LANG_KEY) is { Length: > 0 } chosen ? chosen : GetLanguageFromSystemInfo();

    public string GetLanguageFromSystemInfo() => Device.Language switch
    {
        "ar" => "\u0639\u0631\u0628\u0649",
        "nl" or "fr" or "de" or "it" or "ru" or "tr" => Device.Language,
        "he" or "iw" => "\u05E2\u05B4\u05D1\u05E8\u05B4\u05D9\u05EA",
        "id" or "in" => "Bahasa_indonesaia",
        "ja" => "日本語",
        "ko" => "한국어",
        "no" or "nb" or "nn" => "no",
        "pt" => "Português",
        "uk" => "Українська",
        "zh" => "中文",
        _ => "en",
    };

    public void SetLanguageToProfile(string lang)
    {
        Preferences.SetText(LANG_KEY, lang);
        Preferences.Flush();
    }

    public void SwitchLanguage_w(string newLanguage)
    {
        SetLanguageToProfile(newLanguage);
        StringManager.GetInst().SetLanguage(newLanguage);
    }

    protected override void OnCreated()
    {
        if (m_Inst.TryTake(this))
            StringManager.GetInst().SetLanguage(GetLanguageFromProfile());
        else
            Object.Destroy();
    }

    protected override void OnDestroyed() => m_Inst.Release(this);
}
