/// <summary>Static access to stored settings and other small values. The store is created when it is first used.</summary>
public static class Pm
{
    static IPm? m_Pm;

    static IPm Store => m_Pm ?? new ZORIZ.Pm_PlayerPrefs();

    public static void SetPm(IPm? pm) => m_Pm = pm;
    public static bool IsInit() => m_Pm is not null;

    public static void SetInt(string id, int value) => Store.SetInt(id, value);
    public static int GetInt(string id, int default_value) => Store.GetInt(id, default_value);
    public static void SetFloat(string id, float value) => Store.SetFloat(id, value);
    public static float GetFloat(string id, float default_value) => Store.GetFloat(id, default_value);
    public static void SetString(string id, string value) => Store.SetString(id, value);
    public static string GetString(string id, string default_value) => Store.GetString(id, default_value);
    public static void SetBool(string id, bool value) => Store.SetBool(id, value);
    public static bool GetBool(string id, bool default_value) => Store.GetBool(id, default_value);
    public static void SetDateTime(string id, DateTime value) => Store.SetDateTime(id, value);
    public static DateTime GetDateTime(string id, DateTimeKind kind) => Store.GetDateTime(id, kind);
    public static void ResetData() => Store.ResetData();
    public static void SaveData() => Store.SaveData();
    public static void DeleteKey(string id) => Store.DeleteKey(id);
}
