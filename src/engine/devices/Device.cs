using System.Globalization;
using System.Net.NetworkInformation;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Quillmark.Engine;

public enum NetworkKind { None = 0, Carrier = 1, Local = 2 }

/// <summary>Facts about machine and program. Each can be set, for tests.</summary>
public static class Device
{
    const string IdFile = "device-id", IdPreference = "DEVICE_ID";

    static string? s_Id, s_Model, s_OperatingSystem, s_Country, s_ApplicationVersion;
    static string[]? s_Languages;
    static volatile object? s_Network;
    static bool s_IsNetworkSet;

    static Device() => NetworkChange.NetworkAddressChanged += static (_, _) =>
    {
        if (!s_IsNetworkSet)
            s_Network = null;
    };

    /// <summary>Random, and the same for as long as this profile's folder stands.</summary>
    public static string Id { get => s_Id ??= ReadId(); set => s_Id = value; }

    public static string Model { get => s_Model ??= ReadModel(); set => s_Model = value; }
    public static string OperatingSystem { get => s_OperatingSystem ??= RuntimeInformation.OSDescription; set => s_OperatingSystem = value; }

    /// <summary>Of the screen; 0 where nobody tells it, as on most desktops.</summary>
    public static float DotsPerInch { get; set; }

    /// <summary>What its user reads, the best first, such as "ru", "pt-BR" or "zh-Hant-TW". Never empty.</summary>
    public static string[] Languages { get => s_Languages ??= ReadLanguages(); set => s_Languages = value; }

    /// <summary>The first of them.</summary>
    public static string Language { get => Languages[0]; set => Languages = [value]; }

    /// <summary>Where its user lives by the system's settings: two letters, such as "JP", or none.</summary>
    public static string Country
    {
        // Without a region the system names none, or the invariant one.
        get => s_Country ??= RegionInfo.CurrentRegion.TwoLetterISORegionName is { Length: 2 } region && region.All(char.IsAsciiLetterUpper) && region != "IV" ? region : "";
        set => s_Country = value;
    }

    /// <summary>Three numbers.</summary>
    public static string ApplicationVersion
    {
        get => s_ApplicationVersion ??= (Assembly.GetEntryAssembly()?.GetName().Version ?? new(1, 0, 0)).ToString(3);
        set => s_ApplicationVersion = value;
    }

    public static NetworkKind Network
    {
        get => (NetworkKind)(s_Network ??= ReadNetwork());
        set
        {
            s_IsNetworkSet = true;
            s_Network = value;
        }
    }

    internal static void Reset()
    {
        s_Id = s_Model = s_OperatingSystem = s_Country = s_ApplicationVersion = null;
        s_Languages = null;
        s_Network = null;
        s_IsNetworkSet = false;
    }

    static string ReadId()
    {
        var path = Path.Combine(Folders.Data, IdFile);
        var id = File.Exists(path) ? File.ReadAllText(path).Trim() : "";
        // With it the player would lose his accounts, so it is kept twice.
        if (id.Length == 0)
            File.WriteAllText(path, id = Preferences.GetText(IdPreference, Guid.NewGuid().ToString("N")));
        Preferences.SetText(IdPreference, id);
        return id;
    }

    static string[] ReadLanguages()
    {
        string[] known = [CultureInfo.CurrentUICulture.Name, .. Sdl.PreferredLanguages()];
        return [.. known.Where(static l => l.Length > 0).DefaultIfEmpty("en")];
    }

    static string ReadModel()
    {
        const string name = "/sys/devices/virtual/dmi/id/product_name";
        try
        {
            return File.Exists(name) && File.ReadAllText(name).Trim() is { Length: > 0 } model ? model : "PC";
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return "PC";
        }
    }

    static object ReadNetwork()
    {
        try
        {
            var working = NetworkInterface.GetAllNetworkInterfaces().Where(static n => n.OperationalStatus == OperationalStatus.Up
                && n.NetworkInterfaceType is not (NetworkInterfaceType.Loopback or NetworkInterfaceType.Tunnel)).ToList();
            return working.Count == 0 ? NetworkKind.None
                : working.All(static n => n.NetworkInterfaceType is NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2) ? NetworkKind.Carrier
                : NetworkKind.Local;
        }
        catch (NetworkInformationException)
        {
            return NetworkKind.Local;
        }
    }
}
