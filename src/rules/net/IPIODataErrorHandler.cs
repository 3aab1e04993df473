using Quillmark.Documents;

namespace NetWork;

public interface IPIODataErrorHandler
{
    /// <summary>Whether the caller reports the failed save itself; false when the handler has taken it over.</summary>
    bool IsSendErrorToUser(BackendError err, string debugObjectId);

    void OnError(INetError error);
}
