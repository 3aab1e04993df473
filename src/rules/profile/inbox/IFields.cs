namespace InboxMessages;

/// <summary>
/// One object of a message, from the database or from the copy on the device. What is missing though it has to be there,
/// or is of another kind, is reported.
/// </summary>
public interface IFields
{
    /// <summary>What need not be there; null without it.</summary>
    string? FindText(string key);
    int? FindInt(string key);
    float? FindFloat(string key);
    bool? FindBool(string key);
    IFields? FindObject(string key);

    /// <summary>What has to be there. Only the device's copy gives null.</summary>
    string? GetText(string key);
    bool GetBool(string key);

    /// <summary>Every object below that key by its own, and nothing when there is none.</summary>
    IEnumerable<(string Key, IFields Fields)> GetObjects(string key, string unknown);

    /// <summary>The objects of a list.</summary>
    IEnumerable<IFields> GetList(string key, string unknown);

    /// <summary>All texts of this object.</summary>
    IEnumerable<(string Key, string Text)> GetTexts(string unknown);
}
