using System.Globalization;

namespace NetWork;

/// <summary>
/// Converts the room version to the suffix of the configuration table's name. Both numbers of the version are written in base 26,
/// with the digits A to Z: "_0.76" becomes "AxCY".
/// </summary>
public static class CharacterVersion
{
    public static string GenerateCharacterVersion(string roomVersion)
    {
        int major = 0, minor = 0;
        return ParseAppVer(roomVersion, ref major, ref minor) ? $"{IToCharSet(major)}x{IToCharSet(minor)}" : "";
    }

    public static bool ParseAppVer(string roomVersion, ref int major, ref int minor)
    {
        var parts = roomVersion.Replace("_", "").Split('.');
        return parts.Length == 2
            && int.TryParse(parts[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out major)
            && int.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out minor);
    }

    /// <summary>Returns the number in base 26 with the digits A to Z.</summary>
    public static string IToCharSet(int value)
    {
        if (value < 0)
            return "";
        var text = "";
        do
            text = (char)('A' + value % 26) + text;
        while ((value /= 26) > 0);
        return text;
    }
}
