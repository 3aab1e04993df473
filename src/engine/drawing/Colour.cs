using System.Globalization;

namespace Quillmark.Engine;

/// <summary>A colour. Its channels are from 0 to 1, but may exceed this range until it is drawn.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static Colour White { get; } = new(1, 1, 1);
    public static Colour Black { get; } = new(0, 0, 0);
    public static Colour Clear { get; } = new(1, 1, 1, 0);

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA", with or without the hash.</summary>
    public static Colour Hex(string text) =>
        TryHex(text, out var colour) ? colour : throw new FormatException($"'{text}' is no colour like #RRGGBB or #RRGGBBAA.");

    public static bool TryHex(ReadOnlySpan<char> text, out Colour colour)
    {
        colour = White;
        if (text.StartsWith("#"))
            text = text[1..];
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits))
            return false;
        if (text.Length == 6)
            bits = bits << 8 | 0xFF;
        colour = new((bits >> 24) / 255f, (bits >> 16 & 0xFF) / 255f, (bits >> 8 & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    public static Colour Lerp(Colour from, Colour to, float part) => new(
        from.R + (to.R - from.R) * part, from.G + (to.G - from.G) * part,
        from.B + (to.B - from.B) * part, from.A + (to.A - from.A) * part);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
}
