using SkiaSharp;

namespace Quillmark.Engine;

/// <summary>A picture made of pixels, such as a downloaded one. It needs no graphics device until it is drawn.</summary>
public sealed class Picture
{
    const int LargestSide = 2048;

    /// <summary>One white point, for plain areas.</summary>
    public static Picture White { get; } = new(1, 1, [255, 255, 255, 255]);

    /// <param name="pixels">Red, green, blue, opacity of each pixel from the upper left, colours multiplied by opacity.</param>
    public Picture(int width, int height, byte[] pixels)
    {
        ArgumentOutOfRangeException.ThrowIfNotEqual(pixels.Length, width * height * 4);
        Width = width;
        Height = height;
        Pixels = pixels;
    }

    public int Width { get; }
    public int Height { get; }
    internal byte[] Pixels { get; }
    internal PlacedImage? Image { get; set; }

    /// <summary>Reads a PNG, JPEG or WebP file; null when it is none or too large.</summary>
    public static Picture? Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null || codec.Info.Width > LargestSide || codec.Info.Height > LargestSide)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        return codec.GetPixels(info, bitmap.GetPixels()) is SKCodecResult.Success or SKCodecResult.IncompleteInput
            ? new(info.Width, info.Height, bitmap.GetPixelSpan().ToArray())
            : null;
    }
}
