/// <summary>Small values that survive a restart.</summary>
public interface IPm
{
    void SetInt(string id, int value);
    int GetInt(string id, int default_value);
    void SetFloat(string id, float value);
    float GetFloat(string id, float default_value);
    void SetString(string id, string value);
    string GetString(string id, string default_value);
    void SetBool(string id, bool value);
    bool GetBool(string id, bool default_value);

    /// <summary>To the second; the kind is not kept.</summary>
    void SetDateTime(string id, DateTime value);
    DateTime GetDateTime(string id, DateTimeKind kind);

    /// <summary>Deletes what others have stored, too.</summary>
    void ResetData();

    /// <summary>Writes to the disk at once.</summary>
    void SaveData();

    void DeleteKey(string id);
}
