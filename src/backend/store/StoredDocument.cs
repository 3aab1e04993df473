using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>A document as it lies in the store.</summary>
public sealed record StoredDocument(string Key, long Version, byte[] Body)
{
    /// <summary>Earlier versions let players store more than anybody has time to read.</summary>
    /// <param name="longest">For whoever goes through lists that a player has written: what holds a longer one counts as empty.</param>
    public DocumentObject Read(int longest = int.MaxValue) => Body.Length > DocumentBinary.MaxSize ? [] : DocumentBinary.Read(Body, longest);
}
