using Game;
using NetWork;
using Prof;
using ProfConfig;
using Quillmark.Engine;

namespace JXAnalitics;

public sealed partial class JX_AnaliticsWriter : IJX_AnaliticsWriter
{
    readonly HashSet<string> m_AnaliticErrors = [];
    readonly HashSet<string> m_AnaliticErrorsNonConnection = [];

    /// <summary>Errors of before there was a player, each once.</summary>
    readonly OrderedDictionary<(string Member, string Text, LogType Type), Action> m_DefferedErrors = [];

    bool m_IsTest;
    bool m_IsInit;
    IProfileWrite? m_ProfileManager;

    JX_AnaliticsWriter() => Log.Message += HandleLog;

    public static IJX_AnaliticsWriter Inst { get; } = new JX_AnaliticsWriter();

    public void InitOrReinit(IProfileWrite profileManager, IQM_Config conf)
    {
        m_ProfileManager = profileManager;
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
        GameLoading();
    }

    public void WriteNetErrorMessage(string message) => WriteError(nameof(WriteNetErrorMessage), eAnaliticErrorType.NET_ERROR, message, WriteNetErrorMessage);
    public void WriteConnectionError(string errorMessage) => WriteError(nameof(WriteConnectionError), eAnaliticErrorType.CONNECTION_ERROR, errorMessage, WriteConnectionError);

    public void LogRateUsClicked(int rate, eRateUsReason reason) => JX_Analitics.Inst.LogRateUsClicked(rate, reason);
    public void LogBuyBattlePack(IJX_PurchaseBase purchase, IBattlePack battlePack) => JX_Analitics.Inst.LogBuyBattlePack(purchase, battlePack);
    public void LogBattlePack(eLogBattlePackState state, IBattlePack battlePack) => JX_Analitics.Inst.LogBattlePack(state, battlePack);
    public void LogBuyHolidayPack(IJX_PurchaseBase purchase, IHolidayPack holidayPack) => JX_Analitics.Inst.LogBuyHolidayPack(purchase, holidayPack);
    public void LogBattleStart(int arena) => JX_Analitics.Inst.LogBattleStart(arena);
    public void LogBattleEnd(int arena, bool isWin) => JX_Analitics.Inst.LogBattleEnd(arena, isWin);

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
            JX_Analitics.Inst.LogEvent("qmError", [.. WritePlayer(), .. WriteError(errorType, message)]);
    }

    void LogErrorNonConnection(eAnaliticErrorType errorType, string message)
    {
        if (m_AnaliticErrorsNonConnection.Add(message))
            JX_Analitics.Inst.LogEvent("qmErrorNonConnection", [new("qm_udid", PIONetwork.NetConfig.UDID), .. WriteError(errorType, message)]);
    }

    void GameLoading()
    {
        var prof = m_ProfileManager!;
        JX_Analitics.Inst.LogEvent("qmGameLoading",
        [
            new("qm_arena", prof.pr_User.pr_UserArena.pr_Value),
            new("qm_arena_max", prof.pr_User.pr_UserArenaMax.pr_Value),
            new("qm_user_level", prof.pr_User.pr_UserLevel.pr_Value),
            WriteTest(),
            new("qm_user_id", prof.pr_UserId),
            new("qm_public_id", prof.pr_PublicId),
            new("qm_rating", prof.pr_UserRating.pr_Value),
            new("qm_days_in_game", prof.pr_DaysInGame),
            new("qm_weeks_in_game", prof.pr_WeeksInGame),
            new("qm_total_gold", prof.pr_Currency.pr_Gold.pr_Value),
            new("qm_total_crystal", prof.pr_Currency.pr_Crystal.pr_Value),
        ]);
    }

    /// <summary>What most events begin with.</summary>
    JX_AnaliticParam[] WritePlayer() => [new("qm_user_id", m_ProfileManager?.pr_UserId), new("qm_public_id", m_ProfileManager?.pr_PublicId), WriteTest()];

    JX_AnaliticParam WriteTest() => new("qm_test", m_IsTest);

    static JX_AnaliticParam[] WriteError(eAnaliticErrorType errorType, string message) =>
        [new("qm_error_type", AnaliticErrorTypeEnumConvert.ToString(errorType)), new("qm_error_message", message), new("qm_error_stacktrace", "")];
}
