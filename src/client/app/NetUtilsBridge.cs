/// <summary>How this device is connected, in the words of the analytics.</summary>
public static class NetUtilsBridge
{
    public static bool isConnected => Device.Network != NetworkKind.None;
    public static bool isConnectedWifi => Device.Network == NetworkKind.Local;
    public static bool isConnectedMobile => Device.Network == NetworkKind.Carrier;

    /// <summary>What a cable or a wireless network counts as.</summary>
    public static bool isConnectedFast => isConnectedWifi;

    public static string GetConnectionStrId() => Device.Network.ToString();
}
