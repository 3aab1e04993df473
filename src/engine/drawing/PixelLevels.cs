using System.Buffers;

namespace Quillmark.Engine;

/// <summary>Pixels of one picture in all its mipmap levels, as premultiplied RGBA.</summary>
sealed class PixelLevels : IDisposable
{
    /// <summary>Number of mipmap levels.</summary>
    public const int COUNT = 4;

    /// <summary>Width, height and position of a picture are multiples of this, so that neighbours on a page don't mix in the smallest mipmap level.</summary>
    public const int STEP = 1 << COUNT - 1;

    public PixelLevels(int width, int height)
    {
        Width = RoundUp(width);
        Height = RoundUp(height);
        var size = 0;
        for (var level = 0; level < COUNT; level++)
            size += (Width >> level) * (Height >> level) * 4;
        Bytes = ArrayPool<byte>.Shared.Rent(size);
        Array.Clear(Bytes, 0, Width * Height * 4);
    }

    /// <summary>Width of the largest mipmap level, including the empty margin.</summary>
    public int Width { get; }

    /// <summary>Height of the largest mipmap level, including the empty margin.</summary>
    public int Height { get; }

    /// <summary>All mipmap levels, the largest first. The array comes from a pool and may be longer than needed.</summary>
    public byte[] Bytes { get; }
    public Span<byte> Largest => Bytes.AsSpan(0, Width * Height * 4);

    public static int RoundUp(int size) => (size + STEP - 1) & ~(STEP - 1);

    /// <summary>Returns the index in <see cref="Bytes"/> at which a mipmap level begins.</summary>
    public int GetOffset(int level)
    {
        var start = 0;
        for (var i = 0; i < level; i++)
            start += (Width >> i) * (Height >> i) * 4;
        return start;
    }

    /// <summary>Calculates the smaller mipmap levels from the largest one.</summary>
    public void CalculateLevels()
    {
        for (var level = 1; level < COUNT; level++)
        {
            var wide = Width >> level;
            var high = Height >> level;
            var from = Bytes.AsSpan(GetOffset(level - 1));
            var to = Bytes.AsSpan(GetOffset(level));
            for (var y = 0; y < high; y++)
            {
                var upper = from.Slice(y * 2 * wide * 8, wide * 8);
                var lower = from.Slice((y * 2 + 1) * wide * 8, wide * 8);
                var row = to.Slice(y * wide * 4, wide * 4);
                for (int i = 0, j = 0; i < row.Length; i += 4, j += 8)
                    for (var c = 0; c < 4; c++)
                        row[i + c] = (byte)(upper[j + c] + upper[j + 4 + c] + lower[j + c] + lower[j + 4 + c] + 2 >> 2);
            }
        }
    }

    public void Dispose() => ArrayPool<byte>.Shared.Return(Bytes);
}
