using NetWork;

namespace JXAnalitics;

public sealed partial class JX_AnaliticsWriter : IJX_AnaliticsWriter
{
    readonly HashSet<string> m_AnaliticErrors = [];
    readonly HashSet<string> m_AnaliticErrorsNonConnection = [];

    /// <summary>Errors of before there was a player, each once.</summary>
    readonly OrderedDictionary<(string Member, string Text, LogType Type), Action> m_DefferedErrors = [];

    readonly Subscriptions m_Subscriptions = new();
    bool m_IsTest;
    bool m_IsInit;
    IProfileWrite? m_ProfileManager;
    IQM_Config? m_Conf;

    internal JX_AnaliticsWriter() => Log.Message += HandleLog;

    public static IJX_AnaliticsWriter Inst { get; private set; } = new JX_AnaliticsWriter();

    /// <summary>For tests: forgets the player of an earlier game.</summary>
    internal static void Reset() => Inst = new JX_AnaliticsWriter();

    public void InitOrReinit(IProfileWrite profileManager, IQM_Config conf)
    {
        m_Subscriptions.Clear();
        (m_ProfileManager, m_Conf) = (profileManager, conf);
        Subscribe(profileManager);
        // A run of the engine ends with all its listeners.
        Log.Message -= HandleLog;
        Log.Message += HandleLog;
        m_IsTest = PIONetwork.NetConfig.ENVIRONMENT != PIONetwork.NetConfig.eEnvironment.PROD;
        m_IsInit = true;
        if (profileManager.pr_Tutorial.pr_State.pr_State == eTutorialState.COMPLETE)
        {
            profileManager.pr_Analitics.TrySetActiveChestTimer();
            if (profileManager.pr_Analitics.GetTheoryFreeChestPossibleGetAndMarkThis() is var count and > 0)
                ReceiveChest(eChest.WOODEN, eAnaliticChestSource.FREE_CHEST, count);
        }
        foreach (var error in m_DefferedErrors.Values.ToArray())
            error();
        m_DefferedErrors.Clear();
        var lastSession = profileManager.pr_SessionNumber - 1;
        BattleCountPerSession(lastSession, profileManager.pr_Analitics.GetBattleCountInLastSession(lastSession));
        Send("qmGameLoading", [.. s_Profile, WriteTotalGold, WriteTotalCrystal]);
    }

    public void WriteNetErrorMessage(string message) => WriteError(nameof(WriteNetErrorMessage), eAnaliticErrorType.NET_ERROR, message, WriteNetErrorMessage);
    public void WriteConnectionError(string errorMessage) => WriteError(nameof(WriteConnectionError), eAnaliticErrorType.CONNECTION_ERROR, errorMessage, WriteConnectionError);

    void WriteError(string member, eAnaliticErrorType errorType, string message, Action<string> again)
    {
        if (m_IsInit)
        {
            LogError(errorType, message);
            return;
        }
        LogErrorNonConnection(errorType, message);
        m_DefferedErrors.TryAdd((member, message, LogType.Error), () => again(message));
    }

    void HandleLog(string condition, string stackTrace, LogType type)
    {
        if (type is not (LogType.Error or LogType.Exception))
            return;
        var severity = type == LogType.Error ? eJXAnaliticsErrorSeverity.ERROR : eJXAnaliticsErrorSeverity.CRITICAL;
        if (m_IsInit)
        {
            JX_Analitics.Inst.LogError(severity, condition);
            LogError(eAnaliticErrorType.VORLA_ERROR, condition);
            return;
        }
        JX_Analitics.Inst.LogErrorStatic(severity, condition);
        LogErrorNonConnection(eAnaliticErrorType.VORLA_ERROR, condition);
        m_DefferedErrors.TryAdd((nameof(HandleLog), condition, type), () => HandleLog(condition, "", type));
    }

    void LogError(eAnaliticErrorType errorType, string message)
    {
        if (m_AnaliticErrors.Add(message))
            Send("qmError", [.. s_Player, .. WriteError(errorType, message)]);
    }

    void LogErrorNonConnection(eAnaliticErrorType errorType, string message)
    {
        if (m_AnaliticErrorsNonConnection.Add(message))
            SendAnyway("qmErrorNonConnection", [WriteUdid, .. WriteError(errorType, message)]);
    }

    static dParam[] WriteError(eAnaliticErrorType errorType, string message) =>
        [Of("qm_error_type", AnaliticErrorTypeEnumConvert.ToString(errorType)), Of("qm_error_message", message), Of("qm_error_stacktrace", "")];
}
