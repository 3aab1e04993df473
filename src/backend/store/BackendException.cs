using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>A request that cannot be granted; the caller gets the error.</summary>
public sealed class BackendException(BackendErrorCode code, string message) : Exception(message)
{
    public BackendError Error { get; } = new(code, message);

    internal static BackendError Describe(Exception fault) =>
        fault is BackendException refusal ? refusal.Error : new BackendError(BackendErrorCode.General, fault.Message);
}
