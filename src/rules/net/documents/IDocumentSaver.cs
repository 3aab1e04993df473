namespace Quillmark.Documents;

public enum BackendErrorCode
{
    General, UnknownRoom, StaleVersion, Denied, TooLarge, AuthFailed, LinkLost,
}

public sealed record BackendError(BackendErrorCode Code, string Message)
{
    /// <summary>The disk has failed, which may be better next time.</summary>
    public bool IsOfDisk { get; init; }
}

public interface IDocumentSaver
{
    /// <summary>
    /// Stores the document as it is now, unless the stored one has changed since it was loaded.
    /// The answer comes later, with null for success.
    /// </summary>
    void Save(DocumentObject document, Action<BackendError?> done);
}
