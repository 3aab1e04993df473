namespace Quillmark.Engine;

/// <summary>Text and bytes by resource name: a path below the content folder, or a bare file name without its ending.</summary>
public static class ContentFiles
{
    static readonly Dictionary<string, string> s_Replaced = [];
    static Dictionary<string, string>? s_Paths;

    /// <summary>Null when there is no such file.</summary>
    public static string? Find(string name)
    {
        if (s_Replaced.TryGetValue(name, out var path))
            return path;
        if (File.Exists(Path.Combine(Folders.Content, name)))
            return Path.Combine(Folders.Content, name);
        return Paths.GetValueOrDefault(name);
    }

    static Dictionary<string, string> Paths => s_Paths ??= Directory.EnumerateFiles(Folders.Content, "*", SearchOption.AllDirectories)
        .GroupBy(static p => Path.GetFileNameWithoutExtension(p)).ToDictionary(static g => g.Key, static g => g.First());

    /// <summary>A file from elsewhere, for tests; null takes it away again.</summary>
    public static void Set(string name, string? path)
    {
        if (path is null)
            s_Replaced.Remove(name);
        else
            s_Replaced[name] = path;
    }

    public static string? Text(string name) => Find(name) is { } path ? File.ReadAllText(path) : null;
    public static byte[]? Bytes(string name) => Find(name) is { } path ? File.ReadAllBytes(path) : null;
}
