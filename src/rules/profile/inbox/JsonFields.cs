using System.Text.Json.Nodes;

namespace InboxMessages;

/// <summary>Reads an object of an inbox message that is cached on the device as JSON.</summary>
public sealed class JsonFields(JsonObject json) : IFields
{
    public string? FindText(string key) => Find(key, out string? text) ? text : null;
    public int? FindInt(string key) => Find(key, out int number) ? number : null;
    public float? FindFloat(string key) => Find(key, out float number) ? number : null;
    public bool? FindBool(string key) => Find(key, out bool flag) ? flag : null;

    public IFields? FindObject(string key)
    {
        var node = json[key];
        Assert.Check(node is null or JsonObject, $"JsonFields: {key} is no object");
        return node is JsonObject found ? new JsonFields(found) : null;
    }

    public string? GetText(string key) => Expect(key) ? FindText(key) : null;
    public bool GetBool(string key) => Expect(key) && FindBool(key) == true;

    public IEnumerable<(string Key, IFields Fields)> GetObjects(string key, string unknown)
    {
        if (!Expect(key) || json[key] is not JsonObject parent)
            yield break;
        foreach (var (id, node) in parent)
        {
            Assert.Check(node is JsonObject, unknown);
            if (node is JsonObject child)
                yield return (id, new JsonFields(child));
        }
    }

    public IEnumerable<IFields> GetList(string key, string unknown)
    {
        if (!Expect(key) || json[key] is not JsonArray list)
            yield break;
        foreach (var node in list)
        {
            Assert.Check(node is JsonObject, unknown);
            if (node is JsonObject entry)
                yield return new JsonFields(entry);
        }
    }

    public IEnumerable<(string Key, string Text)> GetTexts(string unknown)
    {
        foreach (var (id, node) in json)
        {
            string? text = null;
            var isText = node is JsonValue value && value.TryGetValue(out text);
            Assert.Check(isText, unknown);
            if (isText)
                yield return (id, text!);
        }
    }

    bool Expect(string key)
    {
        var isThere = json[key] is not null;
        Assert.Check(isThere, $"JsonFields: {key} is missing");
        return isThere;
    }

    bool Find<T>(string key, out T? found)
    {
        found = default;
        if (json[key] is not { } node)
            return false;
        var isRead = node is JsonValue value && value.TryGetValue(out found);
        Assert.Check(isRead, $"JsonFields: {key} can't be read");
        return isRead;
    }
}
