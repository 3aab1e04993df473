using System.Collections;

namespace NetWork;

/// <summary>Errors that can be simulated for an external service.</summary>
public enum eServiceFault { NONE, REFUSE, FAIL, SILENCE }

partial class PIONetwork
{
    /// <summary>Time in seconds after which an external service counts as unreachable. It is short, because players wait for the answers.</summary>
    const double SERVICE_TIMEOUT = 10;

    /// <summary>Simulated error of each external service, by the first part of the service's path. For tests and developers.</summary>
    public static Dictionary<string, eServiceFault> ServiceFaults { get; } = [];

    /// <summary>Forwards a web request for an external service to the backend, which simulates the service.</summary>
    static void ForwardToService(string path, IReadOnlyDictionary<string, string> form, Action<int, string> answer)
    {
        m_Inst.Current?.Run(AnswerAfterTimeout(answer));
        switch (ServiceFaults.GetValueOrDefault(path.Split('/')[0]))
        {
            case eServiceFault.REFUSE: answer(403, "refused"); break;
            case eServiceFault.FAIL: answer(500, "failed"); break;
            case eServiceFault.SILENCE: break;
            default: AskService(path, form, result => answer(result?.Status ?? 0, result?.Body ?? "The service can't be reached")); break;
        }
    }

    /// <summary>Answers with an error after the timeout. The web request ignores this if it has already been answered.</summary>
    static IEnumerator AnswerAfterTimeout(Action<int, string> answer)
    {
        yield return Wait.Seconds(SERVICE_TIMEOUT);
        answer(0, "The service did not answer in time");
    }
}
