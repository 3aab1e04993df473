namespace Quillmark.Documents;

/// <summary>A value in a document, kept as its checked bytes until someone asks for it.</summary>
sealed class UnreadPart(byte[] document, int start, int length)
{
    byte[]? m_Document = document;
    object? m_Value;

    /// <summary>Empty once it was read, since it may have changed since.</summary>
    public ReadOnlySpan<byte> Bytes => m_Document is { } document ? document.AsSpan(start, length) : default;

    public object Read(DocumentKind kind)
    {
        if (m_Value is null)
            // Other threads may read too, and all must get the same object.
            lock (this)
            {
                m_Value ??= DocumentBinary.ReadPart(Bytes, kind);
                m_Document = null;
            }
        return m_Value;
    }
}
