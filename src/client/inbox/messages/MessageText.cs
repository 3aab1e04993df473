using System.Text.Json.Nodes;

namespace InboxMessages;

/// <summary>One text of an inbox message, in several languages.</summary>
public interface IText
{
    /// <summary>Returns the text in the game's current language.</summary>
    string GetTextByLang();

    string GetTextByLang(string lang);
    JsonObject Serialize();
}

/// <summary>One text of an inbox message, in several languages. The English text is used for a missing language.</summary>
public sealed class MessageText(IFields fields, ITextPlaceholder? textPlaceholder) : IText
{
    const string FALLBACK_LANGUAGE = "en";

    readonly OrderedDictionary<string, string> m_TextMap =
        new(fields.GetTexts("InboxMessages.Text.Text Incorrect JSONValue").Select(static entry => KeyValuePair.Create(entry.Key, entry.Text)));

    public string GetTextByLang() => GetTextByLang(StringManager.GetInst().GetLanguage());

    public string GetTextByLang(string lang)
    {
        var key = m_TextMap.ContainsKey(lang) ? lang : FALLBACK_LANGUAGE;
        if (m_TextMap.TryGetValue(key, out var text))
            return textPlaceholder?.TryReplaceTextPlaceholders(text) ?? text;
        Assert.Check(false, $"InboxMessages.Text.GetTextByLang Not found value with key: {key}");
        return "";
    }

    public JsonObject Serialize() => new(m_TextMap.Select(static entry => KeyValuePair.Create(entry.Key, (JsonNode?)entry.Value)));
}
