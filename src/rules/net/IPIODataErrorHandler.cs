using Quillmark.Documents;

namespace NetWork;

/// <summary>Handles errors of stored objects on the client.</summary>
public interface IPIODataErrorHandler
{
    /// <summary>
    /// Returns true if the caller of the save must be told of the error. Returns false if the handler has reported it itself;
    /// the object is then never saved again.
    /// </summary>
    bool IsSendErrorToUser(BackendError err, string debugObjectId);

    void OnError(INetError error);
}
