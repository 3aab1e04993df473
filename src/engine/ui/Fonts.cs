using SkiaSharp;

namespace Quillmark.Engine;

public enum FontWeight { Regular, Bold, Black }

/// <summary>The faces of the game's texts, and those of the system for characters that they lack.</summary>
public static class Fonts
{
    static readonly FontFace?[] s_Own = new FontFace?[3];
    static readonly List<FontFace> s_Fallbacks = [];
    static readonly HashSet<int> s_Missing = [];
    static Queue<string>? s_SystemFiles;

    internal static FontFace Of(FontWeight weight) => s_Own[(int)weight] ??=
        new(SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", $"Roboto-{weight}.ttf")));

    /// <summary>The face that has this character; the own one, with its empty box, when none has.</summary>
    internal static FontFace For(FontWeight weight, int character)
    {
        var own = Of(weight);
        if (own.Has(character) || s_Missing.Contains(character))
            return own;
        foreach (var known in s_Fallbacks)
            if (known.Has(character))
                return known;
        if (Search(character) is { } found)
            return found;
        s_Missing.Add(character);
        return own;
    }

    public static bool CanDraw(string text) => text.EnumerateRunes().All(static r => For(FontWeight.Regular, r.Value).Has(r.Value));

    static FontFace? Search(int character)
    {
        if (SKFontManager.Default.MatchCharacter(character) is { } match)
            return Add(match);
        // On Linux the font manager knows no installed fonts, so their files are tried one after the other.
        s_SystemFiles ??= new(ListSystemFiles());
        while (s_SystemFiles.TryDequeue(out var path))
            if (SKTypeface.FromFile(path) is { } face && Add(face) is var added && added.Has(character))
                return added;
        return null;

        static FontFace Add(SKTypeface face)
        {
            var added = new FontFace(face);
            s_Fallbacks.Add(added);
            return added;
        }
    }

    static IEnumerable<string> ListSystemFiles()
    {
        if (!OperatingSystem.IsLinux())
            return [];
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders = ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".fonts"), Path.Combine(home, ".local/share/fonts")];
        var all = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return folders.Where(Directory.Exists).SelectMany(f => Directory.EnumerateFiles(f, "*", all))
            .Where(static p => Path.GetExtension(p) is ".ttf" or ".otf" or ".ttc")
            .OrderBy(static p => Path.GetFileName(p).Contains("Sans") ? 0 : 1).ThenBy(static p => p, StringComparer.Ordinal);
    }
}
