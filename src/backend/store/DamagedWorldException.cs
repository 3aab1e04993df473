namespace Quillmark.Backend;

/// <summary>A file of the world can't be read. It stays as it is.</summary>
/// <param name="isNewer">Nothing is wrong with it but that a newer version of the game has written it.</param>
public sealed class DamagedWorldException(string file, string message, bool isNewer = false, Exception? inner = null) : IOException(message, inner)
{
    public string File => file;
    public bool IsNewer => isNewer;
}
