using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Quillmark.Engine;

/// <summary>One texture with many pictures, or with a single large one.</summary>
sealed class AtlasPage : IDisposable
{
    /// <summary>Filling a page bit by bit touches far less memory than an empty copy of it.</summary>
    const int FilledRows = 32;

    readonly Shelves m_Shelves;

    public AtlasPage(GraphicsDevice device, int width, int height, bool isShared)
    {
        m_Shelves = new(width, height);
        Texture = new(device, width, height, true, SurfaceFormat.Color);
        if (!isShared)
            return;
        // Unfilled levels would make everything on the page look faded.
        var empty = new byte[width * FilledRows * 4];
        for (var level = 0; level < PixelLevels.Count; level++)
            for (var y = 0; y < height >> level; y += FilledRows)
                Texture.SetData(level, new Rectangle(0, y, width >> level, FilledRows), empty, 0, (width >> level) * FilledRows * 4);
    }

    public Texture2D Texture { get; }

    /// <summary>Null when there is no room.</summary>
    public AtlasSpot? TryAdd(PixelLevels pixels)
    {
        if (!m_Shelves.TryTake(pixels.Width, pixels.Height, out var x, out var y))
            return null;
        for (var level = 0; level < PixelLevels.Count; level++)
        {
            int wide = pixels.Width >> level, high = pixels.Height >> level;
            Texture.SetData(level, new Rectangle(x >> level, y >> level, wide, high), pixels.Bytes, pixels.Start(level), wide * high * 4);
        }
        return new(this, x, y, pixels.Width);
    }

    public void Remove(AtlasSpot spot) => m_Shelves.GiveBack(spot.X, spot.Y, spot.Width);

    public void Dispose() => Texture.Dispose();
}

/// <summary>The place of one picture on a page.</summary>
sealed record AtlasSpot(AtlasPage Page, int X, int Y, int Width);
