using System.Runtime.InteropServices;

namespace Quillmark.Engine;

/// <summary>Where the program's files lie.</summary>
public static class Folders
{
    const int ReadOnlyDisk = 30, ReadOnlyDiskOnWindows = unchecked((int)0x80070013);

    /// <summary>For drawings, letters, sounds and stored things. Some are first needed in the middle of the game.</summary>
    static readonly string[] s_Libraries = ["libSkiaSharp", "libHarfBuzzSharp", "openal", "e_sqlite3"];

    static string? s_Content, s_User;

    /// <summary>Beside the program when installed, else the nearest one above it.</summary>
    public static string Content
    {
        get => s_Content ??= FindContent() ?? throw new DirectoryNotFoundException($"There is no folder 'content' beside or above {AppContext.BaseDirectory}.");
        set => s_Content = value;
    }

    /// <summary>Whether the program has the files that came with it: a double click inside an archive may unpack it alone.</summary>
    public static bool AreComplete => Sdl.IsThere && (s_Content ?? FindContent()) is not null
        && Array.TrueForAll(s_Libraries, static name => NativeLibrary.TryLoad(name, typeof(Folders).Assembly, null, out _));

    /// <summary>What a terminal in the folder that players get takes for the program.</summary>
    public static string Program => OperatingSystem.IsWindows() ? @".\quillmark" : OperatingSystem.IsMacOS() ? "./Quillmark.app/Contents/MacOS/quillmark" : "./quillmark";

    /// <summary>Two windows with two profiles are two players.</summary>
    public static string Profile { get; set; } = "default";

    /// <summary>All that the program keeps for the user of this computer.</summary>
    public static string Home
    {
        get
        {
            var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
            return Path.Combine(home.Length > 0 ? home : Path.GetTempPath(), "Quillmark");
        }
    }

    /// <summary>What belongs to this profile alone.</summary>
    public static string Data => Make("profiles", Profile);

    /// <summary>What belongs to the user of this computer, whichever profile he plays.</summary>
    public static string User { get => s_User ?? Make("user", ""); set => s_User = value; }

    /// <summary>What can be made again at any time; shared by all profiles.</summary>
    public static string Cache(string kind) => Make("cache", kind);

    /// <summary>Nothing can be saved any more.</summary>
    public static bool IsFull
    {
        get
        {
            try
            {
                return new DriveInfo(Directory.CreateDirectory(Data).FullName).AvailableFreeSpace < 2 << 20;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ArgumentException)
            {
                // Not even the folder could be made.
                return fault is IOException;
            }
        }
    }

    /// <summary>Why the player may not write where his progress belongs, or null. A full disk is another matter.</summary>
    public static string? FindObstacle()
    {
        try
        {
            // Made once more where it is missing, since that tells why it can't be.
            File.Create(Path.Combine(Directory.CreateDirectory(Data).FullName, "probe"), 1, FileOptions.DeleteOnClose).Dispose();
            return null;
        }
        catch (Exception fault) when (IsClosed(fault))
        {
            return Refusal(fault);
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>Whether it takes another right, folder or disk to write there.</summary>
    public static bool IsClosed(Exception fault) =>
        fault is UnauthorizedAccessException or DirectoryNotFoundException or IOException { HResult: ReadOnlyDisk or ReadOnlyDiskOnWindows };

    /// <summary>What the player reads then.</summary>
    public static string Refusal(Exception fault) => $"Nothing can be saved here. {fault.Message}";

    /// <summary>Where no folder can be made, nothing is found and nothing kept, but the game gets far enough to say so.</summary>
    static string Make(string kind, string name)
    {
        var path = Path.Combine(Home, kind, name);
        try
        {
            // For its user's eyes only.
            _ = OperatingSystem.IsWindows() ? Directory.CreateDirectory(path)
                : Directory.CreateDirectory(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning(fault.Message);
        }
        return path;
    }

    static string? FindContent()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content", "art")))
                return Path.Combine(at.FullName, "content");
        return null;
    }
}
