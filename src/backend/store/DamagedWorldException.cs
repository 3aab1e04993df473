namespace Quillmark.Backend;

/// <summary>A file of the world can't be read. It stays as it is.</summary>
/// <param name="place">What the player can replace by his copy, or move away: with the world goes its journal.</param>
/// <param name="isNewer">Nothing is wrong with it but that a newer version of the game has written it.</param>
public sealed class DamagedWorldException(string place, string message, bool isNewer = false, Exception? inner = null) : IOException(message, inner)
{
    public string Place => place;
    public bool IsNewer => isNewer;
}
