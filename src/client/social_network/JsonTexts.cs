using System.Text.Json.Nodes;

static class JsonTexts
{
    /// <summary>An empty text for whatever is missing or is none.</summary>
    public static string Text(this JsonObject? owner, string key) => owner?[key] is JsonValue value && value.TryGetValue(out string? text) ? text ?? "" : "";
}
