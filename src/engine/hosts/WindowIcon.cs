using System.Runtime.InteropServices;

namespace Quillmark.Engine;

/// <summary>Gives the window a drawing as its icon, in the task bar and wherever the system shows it.</summary>
static unsafe partial class WindowIcon
{
    const int Side = 128;

    /// <summary>SDL's number for bytes in the order red, green, blue, opacity.</summary>
    const uint Format = 0x16762004;

    public static void Set(nint window, string path) => Task.Run(() =>
    {
        var pixels = DrawingCache.Render(path, Side, Side, isGrey: false, fills: true);
        MainThread.Post(() =>
        {
            using (pixels)
                fixed (byte* start = pixels.Bytes)
                {
                    var surface = SDL_CreateRGBSurfaceWithFormatFrom(start, Side, Side, 32, Side * 4, Format);
                    SDL_SetWindowIcon(window, surface);
                    SDL_FreeSurface(surface);
                }
        });
    });

    [LibraryImport("SDL2")]
    private static partial nint SDL_CreateRGBSurfaceWithFormatFrom(byte* pixels, int width, int height, int depth, int pitch, uint format);

    [LibraryImport("SDL2")]
    private static partial void SDL_SetWindowIcon(nint window, nint surface);

    [LibraryImport("SDL2")]
    private static partial void SDL_FreeSurface(nint surface);
}
