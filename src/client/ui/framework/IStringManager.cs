namespace ZORIZ;

/// <summary>The texts of one language at a time, by id.</summary>
public interface IStringManager
{
    /// <summary>False when the language can't be loaded; the old one then stays whole.</summary>
    bool SetLanguage(string language);

    string GetLanguage();

    /// <summary>"UNKNOWN", and a line in the log, for an id that the language lacks.</summary>
    string GetString(string id);

    bool IsStringExist(string id);
    void Refresh();
    void OnChangeLanguage_add(Action<string> callback);
    void OnChangeLanguage_del(Action<string> callback);
}
