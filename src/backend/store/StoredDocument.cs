using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>A document as it lies in the store.</summary>
public sealed record StoredDocument(string Key, long Version, byte[] Body)
{
    public DocumentObject Read() => DocumentBinary.Read(Body);
}
