using System.Reflection;
using System.Runtime.InteropServices;

namespace Quillmark.Engine;

/// <summary>The window library, in the copy that the graphics framework uses too.</summary>
static unsafe partial class Sdl
{
    public const string Library = "SDL2";

    const uint FullScreen = 0x1001;
    const uint Maximised = 0x80;
    const uint ErrorBox = 0x10;

    /// <summary>The very name that the framework loads: another program may have left a second copy under a shorter one.</summary>
    static readonly string s_File = OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0";

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Resolve);

    public static bool IsThere => NativeLibrary.TryLoad(s_File, typeof(Sdl).Assembly, null, out _);

    /// <summary>Nobody sees a window there. Taken by the library itself where there is no display.</summary>
    public static bool IsInvisible => Marshal.PtrToStringUTF8(SDL_GetCurrentVideoDriver()) is null or "offscreen" or "dummy";

    /// <summary>First the screen that the framework opens its window on: on Linux the pointer's.</summary>
    public static IReadOnlyList<ScreenBox> FreeScreens
    {
        get
        {
            var first = 0;
            if (OperatingSystem.IsLinux())
            {
                SDL_GetGlobalMouseState(out var x, out var y);
                first = Math.Max(0, SDL_GetPointDisplayIndex(new(x, y, 0, 0)));
            }
            return [.. Enumerable.Range(0, Math.Max(1, SDL_GetNumVideoDisplays())).OrderBy(i => i != first).Select(FreeScreen)];
        }
    }

    public static int ScreenOf(nint window) => Math.Max(0, SDL_GetWindowDisplayIndex(window));

    /// <summary>What task bar and dock leave free.</summary>
    public static ScreenBox FreeScreen(int screen) => SDL_GetDisplayUsableBounds(screen, out var free) == 0 ? free : new(0, 0, 800, 600);

    /// <summary>Title bar and edges around the window.</summary>
    public static (int Top, int Left, int Bottom, int Right) FrameOf(nint window) =>
        SDL_GetWindowBordersSize(window, out var top, out var left, out var bottom, out var right) == 0 ? (top, left, bottom, right) : default;

    public static bool IsMaximised(nint window) => (SDL_GetWindowFlags(window) & Maximised) != 0;

    public static void SetFullScreen(nint window, bool isFull) => SDL_SetWindowFullscreen(window, isFull ? FullScreen : 0u);

    public static void ShowFault(string title, string text) => SDL_ShowSimpleMessageBox(ErrorBox, title, text, 0);

    /// <summary>Drops what is being composed.</summary>
    public static void RestartText()
    {
        SDL_StopTextInput();
        SDL_StartTextInput();
    }

    /// <summary>As the user has ordered them in the system's settings.</summary>
    public static string[] PreferredLanguages()
    {
        var first = SDL_GetPreferredLocales();
        var found = new List<string>();
        // Pairs of language and country; an empty one ends the list.
        for (var at = first; at != null && at[0] != 0; at += 2)
            found.Add(Marshal.PtrToStringUTF8(at[0]) + (at[1] == 0 ? "" : "-" + Marshal.PtrToStringUTF8(at[1])));
        SDL_free(first);
        return [.. found];
    }

    [LibraryImport(Library, EntryPoint = "SDL_SetHint", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int SetHint(string name, string value);

    [LibraryImport(Library, EntryPoint = "SDL_EnableScreenSaver")]
    public static partial void LetScreenSleep();

    [LibraryImport(Library, EntryPoint = "SDL_GetModState")]
    public static partial int HeldKeys();

    [LibraryImport(Library, EntryPoint = "SDL_MaximizeWindow")]
    public static partial void Maximise(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_HideWindow")]
    public static partial void Hide(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_SetTextInputRect")]
    public static partial void SetTextPlace(in ScreenBox place);

    [LibraryImport(Library)]
    private static partial void SDL_StartTextInput();

    [LibraryImport(Library)]
    private static partial void SDL_StopTextInput();

    [LibraryImport(Library)]
    private static partial nint* SDL_GetPreferredLocales();

    [LibraryImport(Library)]
    private static partial void SDL_free(void* memory);

    [LibraryImport(Library)]
    private static partial nint SDL_GetCurrentVideoDriver();

    [LibraryImport(Library)]
    private static partial int SDL_GetNumVideoDisplays();

    [LibraryImport(Library)]
    private static partial uint SDL_GetWindowFlags(nint window);

    [LibraryImport(Library)]
    private static partial int SDL_GetWindowDisplayIndex(nint window);

    [LibraryImport(Library)]
    private static partial uint SDL_GetGlobalMouseState(out int x, out int y);

    [LibraryImport(Library)]
    private static partial int SDL_GetPointDisplayIndex(in ScreenBox point);

    [LibraryImport(Library)]
    private static partial int SDL_GetDisplayUsableBounds(int display, out ScreenBox free);

    [LibraryImport(Library)]
    private static partial int SDL_GetWindowBordersSize(nint window, out int top, out int left, out int bottom, out int right);

    [LibraryImport(Library)]
    private static partial int SDL_SetWindowFullscreen(nint window, uint flags);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_ShowSimpleMessageBox(uint kind, string title, string text, nint window);

    static nint Resolve(string name, Assembly assembly, DllImportSearchPath? path) => name == Library ? NativeLibrary.Load(s_File, assembly, path) : 0;
}
