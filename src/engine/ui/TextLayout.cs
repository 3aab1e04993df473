using System.Numerics;
using System.Text;

namespace Quillmark.Engine;

/// <summary>
/// A text broken into lines and measured in world units, ready to be drawn. Its own space starts at the upper-left
/// corner of its room, y up, so lines lie below zero.
/// </summary>
public sealed class TextLayout
{
    /// <summary>Start and length count in the shown text, without markup.</summary>
    public readonly record struct Line(int Start, int Length, float Left, float Width);

    internal readonly record struct Glyph(FontFace? Face, ushort Id, int Start, int Length, float X, float Width, int Line,
        Colour? Colour, int Sprite);

    // Those that the developers' console writes.
    static readonly Dictionary<string, Colour> s_Named = new()
    {
        ["red"] = Colour.Hex("#FF5A4A"), ["orange"] = Colour.Hex("#FFA530"), ["yellow"] = Colour.Hex("#FFE34A"), ["purple"] = Colour.Hex("#C77DFF"),
        ["silver"] = Colour.Hex("#C8CDDA"), ["gray"] = Colour.Hex("#A3A9BA"),
    };

    readonly List<Line> m_Lines = [];
    readonly List<Glyph> m_Glyphs = [];

    /// <param name="room">Width to align in, and to wrap at if asked; 0 when there is none.</param>
    public TextLayout(string text, in TextStyle style, float room = 0, bool wraps = false, IReadOnlyList<Sprite>? sprites = null)
    {
        Style = style;
        Sprites = sprites ?? [];
        Text = ReadGlyphs(text);
        BreakLines(wraps && room > 0 ? room : float.PositiveInfinity);
        Align(room);
    }

    /// <summary>What is shown: the text without markup.</summary>
    public string Text { get; }
    public TextStyle Style { get; }
    public IReadOnlyList<Line> Lines => m_Lines;

    /// <summary>Width of the widest line, height of all.</summary>
    public Vector2 Size { get; private set; }

    internal List<Glyph> Glyphs => m_Glyphs;
    internal IReadOnlyList<Sprite> Sprites { get; }

    internal TextImage? Image { get; set; }

    /// <summary>Upper end of the caret before this character.</summary>
    public Vector2 CaretAt(int index)
    {
        var line = m_Lines.Count - 1;
        while (line > 0 && m_Lines[line].Start > index)
            line--;
        var x = m_Lines[line].Left;
        foreach (var glyph in m_Glyphs)
            if (glyph.Line == line && glyph.Start < index)
                x = glyph.X + glyph.Width;
        return new(x, -line * Style.LineHeight);
    }

    /// <summary>The character whose left edge is nearest; the length of the text at its end.</summary>
    public int IndexAt(Vector2 point)
    {
        var line = Math.Clamp((int)MathF.Floor(-point.Y / Style.LineHeight), 0, m_Lines.Count - 1);
        foreach (var glyph in m_Glyphs)
            if (glyph.Line == line && point.X < glyph.X + glyph.Width / 2)
                return glyph.Start;
        return m_Lines[line].Start + m_Lines[line].Length;
    }

    string ReadGlyphs(string text)
    {
        var shown = new StringBuilder(text.Length);
        m_Glyphs.EnsureCapacity(text.Length);
        Colour? colour = null;
        for (var i = 0; i < text.Length;)
        {
            if (Style.HasMarkup && text[i] == '<' && ReadTag(text.AsSpan(i), ref colour, out var sprite) is var length and > 0)
            {
                if (sprite >= 0)
                {
                    var size = sprite < Sprites.Count ? Sprites[sprite].Size : Vector2.One;
                    m_Glyphs.Add(new(null, 0, shown.Length, 1, 0, Style.Size * size.X / size.Y, 0, null, sprite));
                    shown.Append('\uFFFC');
                }
                i += length;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var count);
            // Without a face nothing is drawn; fonts have a box for the end of a line.
            var face = rune.Value is '\n' or '\r' ? null : Fonts.For(Style.Weight, rune.Value);
            var (id, width) = face?.Glyph(rune.Value) ?? default;
            m_Glyphs.Add(new(face, id, shown.Length, count, 0, width * Style.Size, 0, colour, -1));
            shown.Append(text, i, count);
            i += count;
        }
        return shown.ToString();
    }

    /// <summary>Length of the tag, 0 when it is none and shows as it stands.</summary>
    static int ReadTag(ReadOnlySpan<char> text, ref Colour? colour, out int sprite)
    {
        sprite = -1;
        var end = text.IndexOf('>');
        if (end < 0)
            return 0;
        var tag = text[1..end];
        if (tag.SequenceEqual("/color"))
            colour = null;
        else if (tag.StartsWith("color=") && (Colour.TryHex(tag[6..], out var named) || s_Named.TryGetValue(tag[6..].ToString(), out named)))
            colour = named;
        else if (tag.StartsWith("#") && Colour.TryHex(tag, out var bare))
            colour = bare;
        else if (tag is not ("i" or "/i") && (!tag.StartsWith("sprite=") || !int.TryParse(tag[7..], out sprite) || sprite < 0))
            return 0;
        return end + 1;
    }

    void BreakLines(float room)
    {
        var from = 0;
        while (true)
        {
            var x = 0f;
            var afterSpace = -1;
            var end = from;
            for (; end < m_Glyphs.Count && Text[m_Glyphs[end].Start] != '\n'; end++)
            {
                var isSpace = Text[m_Glyphs[end].Start] == ' ';
                // A space may hang over the edge; a word longer than the room is cut.
                if (!isSpace && x + m_Glyphs[end].Width > room && end > from)
                {
                    if (afterSpace > from)
                        end = afterSpace;
                    break;
                }
                m_Glyphs[end] = m_Glyphs[end] with { X = x, Line = m_Lines.Count };
                x += m_Glyphs[end].Width;
                if (isSpace)
                    afterSpace = end + 1;
            }
            var isNewLine = end < m_Glyphs.Count && Text[m_Glyphs[end].Start] == '\n';
            var last = end;
            while (!isNewLine && end < m_Glyphs.Count && last > from && Text[m_Glyphs[last - 1].Start] == ' ')
                last--;
            var start = from < m_Glyphs.Count ? m_Glyphs[from].Start : Text.Length;
            var stop = end < m_Glyphs.Count ? m_Glyphs[end].Start : Text.Length;
            m_Lines.Add(new(start, stop - start, 0, last > from ? m_Glyphs[last - 1].X + m_Glyphs[last - 1].Width : 0));
            if (isNewLine)
                m_Glyphs[end] = m_Glyphs[end] with { X = x, Line = m_Lines.Count - 1 };
            if (end >= m_Glyphs.Count)
                break;
            from = isNewLine ? end + 1 : end;
        }
    }

    void Align(float room)
    {
        var part = Style.Align switch { TextAlign.Left => 0, TextAlign.Centre => 0.5f, _ => 1 };
        var widest = 0f;
        for (var i = 0; i < m_Lines.Count; i++)
        {
            var line = m_Lines[i];
            widest = MathF.Max(widest, line.Width);
            m_Lines[i] = line with { Left = (room - line.Width) * part };
        }
        for (var i = 0; i < m_Glyphs.Count; i++)
            m_Glyphs[i] = m_Glyphs[i] with { X = m_Glyphs[i].X + m_Lines[m_Glyphs[i].Line].Left };
        Size = new(widest, Style.LineHeight * (m_Lines.Count - 1) + Style.Size);
    }
}
