using System.Text;

namespace ZORIZ;

/// <summary>Formats codes for the player, such as "1234 5678".</summary>
public static class StringUtils
{
    /// <summary>
    /// Separates digits into groups, counted from the right or, if <paramref name="isFromLeft"/> is true, from the left. Existing
    /// spaces are removed.
    /// </summary>
    public static string InsertDigitSpacing(string value, int groupSize, int spaceCount, bool isFromLeft)
    {
        value = value.Replace(" ", "");
        if (groupSize < 1)
            return value;
        var rest = isFromLeft ? 0 : value.Length % groupSize;
        var text = new StringBuilder();
        for (var i = 0; i < value.Length; i++)
        {
            if (i > 0 && i % groupSize == rest)
                text.Append(' ', spaceCount);
            text.Append(value[i]);
        }
        return text.ToString();
    }
}
