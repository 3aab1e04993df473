using Quillmark.Documents;

namespace NetWork;

public partial class PIODataObject
{
    /// <summary>The waiting saves of one stored object.</summary>
    public interface ISaveQueue
    {
        void PushSave(dOnSaveComplete? clbk, bool isEnableErrorCatching);
    }

    /// <summary>
    /// Executes the saves of one object in order, one at a time. If a save can't be started, because the object is read-only or
    /// saving is turned off, the later ones are never executed either.
    /// </summary>
    public class SaveQueue(PIODataObject dataObj) : ISaveQueue
    {
        readonly PIODataObject m_DataObj = dataObj;
        readonly Queue<(dOnSaveComplete? Clbk, bool IsErrorCatching)> m_Requests = new();
        bool m_IsSaveInProcess;

        public virtual void PushSave(dOnSaveComplete? clbk, bool isEnableErrorCatching)
        {
            m_Requests.Enqueue((clbk, isEnableErrorCatching));
            TryToStart();
        }

        void TryToStart()
        {
            if (m_IsSaveInProcess || !m_Requests.TryDequeue(out var request))
                return;
            m_IsSaveInProcess = true;
            if (m_DataObj.m_IsDisableSave)
                return;
            if (!m_DataObj.m_IsWritable)
            {
                Assert.Check(false, "Can't save DataObject because it's only readable");
                return;
            }
            var document = m_DataObj.m_SelfObj;
            if (document.Saver is { } saver)
                saver.Save(document, error => OnAnswer(request.Clbk, request.IsErrorCatching, error));
            else
                OnAnswer(request.Clbk, request.IsErrorCatching, new BackendError(BackendErrorCode.General, "the object is not stored anywhere"));
        }

        void OnAnswer(dOnSaveComplete? clbk, bool isErrorCatching, BackendError? error)
        {
            if (m_DataObj.m_IsDisableSave)
                return;
            if (error is not null && isErrorCatching && m_DataObj.m_ErrorHandler is { } handler
                && !handler.IsSendErrorToUser(error, m_DataObj.pr_TableName ?? ""))
            {
                m_DataObj.m_IsDisableSave = true;
                return;
            }
            m_DataObj.m_LastSaveError = error;
            try
            {
                clbk?.Invoke(error is null);
            }
            finally
            {
                m_IsSaveInProcess = false;
                TryToStart();
            }
        }
    }
}
