using System.Runtime.InteropServices;

namespace Quillmark.Engine;

/// <summary>Where the program speaks to whoever has started it.</summary>
public static partial class Terminal
{
    const int OfParent = -1;
    const uint ErrorBox = 0x10;

    /// <summary>Takes each line. A game hands them on, since a terminal may take none for a while, and the game must not wait for it.</summary>
    public static Action<TextWriter, string> Sink { get; set; } = static (to, text) => to.WriteLine(text);

    /// <summary>A program with windows has no console of its own on Windows, but may use the one that it was started in.</summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(OfParent);
    }

    /// <summary>A line that can't be written is lost, and nothing else with it. Others may have written part of it, and none of them commands the terminal.</summary>
    public static void Write(TextWriter to, string text)
    {
        try
        {
            Sink(to, string.Concat(text.Where(static letter => !char.IsControl(letter) || letter is '\n' or '\r' or '\t')));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
        }
    }

    /// <summary>Says why the program ends; in a box where nobody would read it otherwise.</summary>
    public static void Refuse(string title, string text)
    {
        Write(Console.Error, text);
        if (HasReader())
            return;
        // The system's own box, since the library with ours may be what is missing.
        if (OperatingSystem.IsWindows())
            MessageBoxW(0, text, title, ErrorBox);
        else if (Sdl.IsThere)
            Sdl.ShowFault(title, text);
    }

    /// <summary>Who gives options reads the answer as well, also in a script without a terminal.</summary>
    static bool HasReader()
    {
        if (OperatingSystem.IsWindows())
            return Console.OpenStandardError() != Stream.Null;
        if (Environment.GetCommandLineArgs().Length > 1 || !Console.IsErrorRedirected)
            return true;
        try
        {
            using var terminal = File.OpenHandle("/dev/tty");
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint window, string text, string title, uint kind);
}
