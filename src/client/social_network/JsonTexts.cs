using System.Text.Json.Nodes;

/// <summary>Reads strings from JSON that may be malformed.</summary>
static class JsonTexts
{
    /// <summary>Returns the string with this key, or an empty one if the value is missing or not a string.</summary>
    public static string Text(this JsonObject? owner, string key) => owner?[key] is JsonValue value && value.TryGetValue(out string? text) ? text ?? "" : "";
}
