using System.Globalization;
using System.Net;
using System.Text;

/// <summary>A small table of address blocks and their countries.</summary>
public sealed class GeoIp(byte[] table)
{
    public const string Unknown = "--";

    /// <summary>Two letters, or "--".</summary>
    public string GetCountryCode(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6)
            address = address.MapToIPv4();
        // Who plays at home is where his system says.
        if (IsPrivate(address))
            return RegionInfo.CurrentRegion.TwoLetterISORegionName is { Length: 2 } region && region.All(char.IsAsciiLetterUpper) && region != "IV" ? region : Unknown;
        foreach (var line in Encoding.UTF8.GetString(table).Split('\n'))
            if (line.Split(' ') is [var block, var country] && IPNetwork.TryParse(block, out var network) && network.Contains(address))
                return country.Trim();
        return Unknown;
    }

    public static string GetCountryName(string code)
    {
        try { return new RegionInfo(code).EnglishName; }
        catch (ArgumentException) { return code; }
    }

    static bool IsPrivate(IPAddress address) => IPAddress.IsLoopback(address) || address.IsIPv6LinkLocal || address.IsIPv6UniqueLocal
        || address.GetAddressBytes() is [10, _, _, _] or [192, 168, _, _] or [172, >= 16 and < 32, _, _] or [169, 254, _, _];
}
