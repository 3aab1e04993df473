using System.Collections;

namespace NetWork;

/// <summary>What a service outside the game can do wrong.</summary>
public enum eServiceFault { NONE, REFUSE, FAIL, SILENCE }

partial class PIONetwork
{
    /// <summary>Seconds. Players wait for these services.</summary>
    const double SERVICE_PATIENCE = 10;

    /// <summary>By the first part of a service's path, until taken out again. For tests and developers.</summary>
    public static Dictionary<string, eServiceFault> ServiceFaults { get; } = [];

    /// <summary>The backend also stands in for services that would have addresses of their own.</summary>
    static void ServeLocally(string path, IReadOnlyDictionary<string, string> form, Action<int, string> answer)
    {
        m_Inst.Current?.Run(GiveUp(answer));
        switch (ServiceFaults.GetValueOrDefault(path.Split('/')[0]))
        {
            case eServiceFault.REFUSE: answer(403, "refused"); break;
            case eServiceFault.FAIL: answer(500, "failed"); break;
            case eServiceFault.SILENCE: break;
            default: AskService(path, form, given => answer(given?.Status ?? 0, given?.Body ?? "The service can't be reached")); break;
        }
    }

    /// <summary>An answer that has come before is the one that counts.</summary>
    static IEnumerator GiveUp(Action<int, string> answer)
    {
        yield return Wait.Seconds(SERVICE_PATIENCE);
        answer(0, "The service did not answer in time");
    }
}
