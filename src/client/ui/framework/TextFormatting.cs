using System.Globalization;

namespace ZORIZ;

/// <summary>Formats numbers and durations for labels.</summary>
public static class TextFormatting
{
    static readonly NumberFormatInfo s_Gaps = new() { NumberGroupSeparator = "\u00A0" };

    /// <summary>From this number on, thousands are separated, so that numbers can be read at a glance.</summary>
    const int FIRST_GROUPED_NUMBER = 10_000;

    /// <summary>Texts of up to this many letters are read at a glance. Only further letters add to the reading time.</summary>
    const int LETTERS_AT_A_GLANCE = 30;

    const float LETTERS_PER_SECOND = 15;

    /// <summary>A Chinese, Japanese or Korean character counts as this many letters.</summary>
    const float LETTERS_PER_IDEOGRAPH = 2.5f;

    public static string Text(this int number) => number is > -FIRST_GROUPED_NUMBER and < FIRST_GROUPED_NUMBER ? number.ToString(CultureInfo.InvariantCulture) : number.GroupedText();

    /// <summary>Separates thousands with a non-breaking space, also in numbers below 10 000.</summary>
    public static string GroupedText(this int number) => number.ToString("#,0", s_Gaps);

    /// <summary>Formats a remaining time in its two largest units, such as "1d 1h", but the last minute only in seconds.</summary>
    public static string TimeText(this int seconds)
    {
        if (seconds is >= 0 and < 60)
            return seconds.Text() + Translate("MISC_SEC");
        return TimeUtils.MultiFormat(seconds, Translate("MISC_DAY"), Translate("MISC_H"), Translate("MISC_MIN"), Translate("MISC_SEC"));
    }

    /// <summary>Formats the remaining time of a running countdown, such as "49h 5m" or "5m 10s". Hours and minutes that are zero are left out.</summary>
    public static string ClockText(this int seconds)
    {
        return TimeUtils.FormatStrHourMinSec(seconds, Translate("MISC_H"), Translate("MISC_MIN"), Translate("MISC_SEC"), true, true, " ");
    }

    /// <summary>Returns the number of seconds for which a text must be shown if it then disappears by itself.</summary>
    public static float ReadingTime(this string text) =>
        1 + Math.Max(text.Sum(static c => c > '\u2E80' ? LETTERS_PER_IDEOGRAPH : 1) - LETTERS_AT_A_GLANCE, 0) / LETTERS_PER_SECOND;
}
