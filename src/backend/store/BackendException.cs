using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>Thrown when a request is refused. The error is sent to the client.</summary>
public sealed class BackendException(BackendErrorCode code, string message) : Exception(message)
{
    public BackendError Error { get; } = new(code, message);

    internal static BackendError Describe(Exception fault) =>
        fault is BackendException refusal ? refusal.Error : new BackendError(BackendErrorCode.General, fault.Message);
}
