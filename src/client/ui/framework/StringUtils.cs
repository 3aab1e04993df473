using System.Text;

namespace ZORIZ;

public static class StringUtils
{
    /// <summary>Groups digits, from the right as in thousands or, reversed, from the left. Old spaces go.</summary>
    public static string InsertDigitSpacing(string value, int groupeCount, int spaceCount, bool isRevesse)
    {
        value = value.Replace(" ", "");
        if (groupeCount < 1)
            return value;
        var rest = isRevesse ? 0 : value.Length % groupeCount;
        var text = new StringBuilder();
        for (var i = 0; i < value.Length; i++)
        {
            if (i > 0 && i % groupeCount == rest)
                text.Append(' ', spaceCount);
            text.Append(value[i]);
        }
        return text.ToString();
    }
}
