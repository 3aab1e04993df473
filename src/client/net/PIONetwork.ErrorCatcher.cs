using Quillmark.Documents;

namespace NetWork;

public partial class PIONetwork
{
    /// <summary>Receives network errors.</summary>
    public interface IErrorCatcher
    {
        void ProcessInternalError(INetError err);

        /// <summary>Handles a system message of a room, which may contain an error.</summary>
        void ProcessSystemMessage(NetMessage sysMessage);
    }

    /// <summary>Raises the errors of a connection and of its rooms as one event.</summary>
    public class ErrorCatcher : IErrorCatcher
    {
        public event dOnError? ev_OnError;

        public virtual void ProcessInternalError(INetError err) => ev_OnError?.Invoke(err);

        public virtual void ProcessSystemMessage(NetMessage sysMessage)
        {
            if (sysMessage.To<eSystemMessageKey>().GetNetMessage(eSystemMessageKey.ERROR) is { } error)
                ev_OnError?.Invoke(new NetError(error));
        }
    }

    /// <summary>
    /// Used by saves with error catching. Raises a network error if the object is too large, or if the stored object was changed since it
    /// was loaded. Other errors are passed to the caller, who can save again.
    /// </summary>
    public class DataObjectErrorHandler(int netSession) : IPIODataErrorHandler
    {
        readonly int m_NetSession = netSession;

        public event dOnError? ev_OnError;

        public virtual bool IsSendErrorToUser(BackendError err, string debugObjectId)
        {
            if (err.Code is not (BackendErrorCode.StaleVersion or BackendErrorCode.TooLarge))
                return true;
            NetConfig.IsWorldRestored |= err.Message == BackendError.RESTORED;
            ev_OnError?.Invoke(new NetError(err.Code == BackendErrorCode.TooLarge ? eNetworkError.CUSTOM : eNetworkError.DATA_SAVE_OPTIMISTIC_LOCK,
                $"Debug object id: [{debugObjectId}] DO Session: {m_NetSession}, NET Session: {m_NetSessionCounter}", 0));
            return false;
        }

        public virtual void OnError(INetError error) => ev_OnError?.Invoke(error);
    }
}
