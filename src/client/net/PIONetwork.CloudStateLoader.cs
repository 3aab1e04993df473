using Quillmark.Backend;
using Quillmark.Documents;

namespace NetWork;

public partial class PIONetwork
{
    /// <summary>Asks the backend whether this client may use it. If not, the details for the error scene are loaded too.</summary>
    public sealed class CloudStateLoader
    {
        const string CLOUD_STATE_NAME = "cloud_state";
        const string CLOUD_UNAVAILABLE_NAME = "cloud_unavailable";

        readonly IBackendClient m_Client;
        readonly ICoroutineManager m_CoroutineManager;
        readonly Func<bool> m_OnIsDispose;

        public CloudStateLoader(IBackendClient client, ICoroutineManager coroutineManager, Func<bool> onIsDispose, dOnCloudStateLoadComplete? clbk)
        {
            m_Client = client;
            m_CoroutineManager = coroutineManager;
            m_OnIsDispose = onIsDispose;
            LoadObject(CLOUD_STATE_NAME, (_, obj) =>
            {
                var state = new CloudState(obj);
                if (state.pr_State == eCloudState.OK)
                {
                    clbk?.Invoke(state);
                    return;
                }
                LoadObject(CLOUD_UNAVAILABLE_NAME, (isMissing, details) =>
                {
                    if (!isMissing)
                        state.SetCloudUnavailable(details!);
                    clbk?.Invoke(state);
                });
            });
        }

        public void LoadObject(string key, dOnLoadDataObject? clbk)
        {
            if (clbk is null)
                return;
            m_CoroutineManager.StartCoroutine(Repeat<DocumentObject>(done => m_Client.Load(NetConfig.SYSTEM_CONFIG_TABLE_NAME, key, done), m_OnIsDispose, answer =>
            {
                if (answer.Error is { } error)
                {
                    Trace(10, error);
                    return eNext.AFTER_PAUSE;
                }
                if (answer.Value is null)
                    Logging.Inst.Log(eLogType.ERROR, 9, null);
                clbk(answer.Value is null, answer.Value is null ? null : new PIODataObject(answer.Value));
                return eNext.END;
            }));
        }
    }
}
