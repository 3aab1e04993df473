using System.Globalization;

namespace ZORIZ;

/// <summary>Numbers and times as labels show them.</summary>
public static class ShownText
{
    public static string Text(this int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>With a blank between thousands.</summary>
    public static string GroupedText(this int number) => StringUtils.InsertDigitSpacing(number.Text(), 3, 1, false);

    /// <summary>A time left, in its two largest units and the player's language.</summary>
    public static string TimeText(this int seconds)
    {
        var texts = StringManager.GetInst();
        return TimeUtils.MultiFormat(seconds, texts.GetString("MISC_DAY"), texts.GetString("MISC_H"), texts.GetString("MISC_MIN"), texts.GetString("MISC_SEC"));
    }
}
