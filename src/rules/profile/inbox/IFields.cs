namespace InboxMessages;

/// <summary>
/// Reads one object of an inbox message, either from the database or from the message that is cached on the device. If a required
/// value is missing or has the wrong type, an error is reported.
/// </summary>
public interface IFields
{
    // These methods read optional values. They return null if the value is missing.
    string? FindText(string key);
    int? FindInt(string key);
    float? FindFloat(string key);
    bool? FindBool(string key);
    IFields? FindObject(string key);

    // These methods read required values. GetText returns null if a message that is cached on the device does not contain the text.
    string? GetText(string key);
    bool GetBool(string key);

    /// <summary>Returns the objects that are nested in the object with this key, together with their own keys.</summary>
    /// <param name="unknown">Error message for an entry of another type.</param>
    IEnumerable<(string Key, IFields Fields)> GetObjects(string key, string unknown);

    /// <summary>Returns the objects of a list.</summary>
    IEnumerable<IFields> GetList(string key, string unknown);

    /// <summary>Returns all texts of this object.</summary>
    IEnumerable<(string Key, string Text)> GetTexts(string unknown);
}
