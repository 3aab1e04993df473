namespace JXAnalitics;

/// <summary>The one way to the analytics services.</summary>
public interface IJX_Analitics
{
    /// <summary>Only the first call counts. What is logged before is dropped, but for what has "Static" in its name.</summary>
    void Init(string userId, string publicId, DateTime? dtCreation);

    void LogEvent(string evId, JX_AnaliticParam[] paramsArray);
    void LogError(eJXAnaliticsErrorSeverity severity, string message);
    void LogBuyGems(IJX_PurchaseBase purchase, IGemsSlot slot);
    void LogBuyBattlePack(IJX_PurchaseBase purchase, IBattlePack battlePack);
    void LogBuyHolidayPack(IJX_PurchaseBase purchase, IHolidayPack holidayPack);
    void LogRateUsClicked(int rate, eRateUsReason reason);
    void LogBattlePack(eLogBattlePackState state, IBattlePack battlePack);

    /// <summary>For what needs no player.</summary>
    void InitStatic();

    void LogEventStatic(string evId, JX_AnaliticParam[] paramsArray);
    void LogErrorStatic(eJXAnaliticsErrorSeverity severity, string message);

    /// <summary>Only to the services of the mask.</summary>
    void LogEventSelective(int mask, string evId, JX_AnaliticParam[] paramsArray);

    void LogEventStaticSelective(int mask, string evId, JX_AnaliticParam[] paramsArray);
    void LogTutorialStep(eAnaliticTutorialSteps tutorialStep);
    void GoldTargetChange(int value, eGoldTarget target, bool isInc, IReadOnlyDictionary<string, string>? additionalParams);
    void CrystalTargetChange(int value, eCrystalTarget target, bool isInc, IReadOnlyDictionary<string, string>? additionalParams);
    void LevelUp(int newLevel);
    void LogBattleStart(int arena);
    void LogBattleEnd(int arena, bool isWin);
}
