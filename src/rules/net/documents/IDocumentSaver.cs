namespace Quillmark.Documents;

public enum BackendErrorCode
{
    General, UnknownRoom, StaleVersion, Denied, TooLarge, AuthFailed, LinkLost,

    /// <summary>It is full, or takes nothing for another reason. That may be better next time.</summary>
    DiskFailed,
}

public sealed record BackendError(BackendErrorCode Code, string Message);

public interface IDocumentSaver
{
    /// <summary>
    /// Stores the document as it is now, unless the stored one has changed since it was loaded.
    /// The answer comes later, with null for success.
    /// </summary>
    void Save(DocumentObject document, Action<BackendError?> done);
}
