/// <summary>Developer switches.</summary>
public static class CheatsDefine
{
    /// <summary>The preset of every bot; empty while each battle has its own.</summary>
    public static string CUSTOM_BOT_PRESET { get; set; } = "";
}
