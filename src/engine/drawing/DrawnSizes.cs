using System.Globalization;

namespace Quillmark.Engine;

/// <summary>Stores the sizes in which sprites were drawn, so that later runs can render them in advance.</summary>
sealed class DrawnSizes
{
    /// <summary>Assumed longer side, in world units, of a sprite that no earlier run has drawn.</summary>
    const float DEFAULT_SIDE = 220;

    /// <summary>A sprite whose longer side has at least this length, in world units, is assumed to be scenery, which is drawn in its full size.</summary>
    const float MIN_SCENERY_SIDE = 800;

    readonly string m_Path = Path.Combine(Folders.Cache("drawings"), "sizes");
    readonly Dictionary<string, float[]> m_Sizes = [];

    public DrawnSizes()
    {
        try
        {
            if (!File.Exists(m_Path))
                return;
            foreach (var line in File.ReadLines(m_Path))
            {
                var words = line.Split(' ');
                m_Sizes[words[0]] = [.. words.Skip(1).Select(static w => float.TryParse(w, CultureInfo.InvariantCulture, out var size) ? size : 0)
                    .Where(static s => s is > 0 and < 100)];
            }
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // Default sizes are used if the file can't be read, for example because another instance of the game is writing it.
        }
    }

    /// <summary>Returns the sizes in which a sprite will probably be drawn, relative to its own size.</summary>
    public float[] GetSizes(Sprite sprite) => m_Sizes.TryGetValue(sprite.Name, out var known) && known.Length > 0 ? known
        : [MathF.Max(sprite.Size.X, sprite.Size.Y) is var side && side < MIN_SCENERY_SIDE ? MathF.Min(1, DEFAULT_SIDE / side) : 1];

    public void Save(IEnumerable<SpriteImages> drawn)
    {
        var scale = View.Height / (2 * View.HALF_HEIGHT);
        foreach (var images in drawn)
            if (!images.IsGrey && images.LastingScales.ToArray() is { Length: > 0 } lasting && scale > 0)
                m_Sizes[images.Sprite.Name] = [.. lasting.Select(s => s / scale)];
        try
        {
            File.WriteAllLines(m_Path, m_Sizes.Select(static s =>
                $"{s.Key} {string.Join(' ', s.Value.Select(static v => v.ToString("R", CultureInfo.InvariantCulture)))}"));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // Without this file, later runs use default sizes.
        }
    }
}
