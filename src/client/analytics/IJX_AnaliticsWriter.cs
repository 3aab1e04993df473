using static ProfEvents.BattleComplateEvent;

namespace JXAnalitics;

/// <summary>Tells the analytics services what happens in the game.</summary>
public interface IJX_AnaliticsWriter
{
    /// <summary>Once the profile is loaded, and again after each restart. Errors of before are told now.</summary>
    void InitOrReinit(IProfileWrite profileManager, IQM_Config conf);
    void TutorialUnlockChest(int index);
    void TutorialBuyGems();
    void FindNewTile(eCard cardType, eFindCardSource findCardSource);
    void TileUpgrade(eCard cardType, int goldCount);
    void OpenChest(eChest chestType, eOpeningChestType openingChestType);
    void StartOpeningChest(eChest chestType);
    void OpenChestByGems(eChest chestType, int gemsCount);
    void ReceiveChest(eChest chestType, eAnaliticChestSource chestSource, int count);
    void BattleComplate(eBattleState state);
    void BuyInShopGems(IJX_PurchaseBase purchase, IGemsSlot slot);
    void LogRateUsClicked(int rate, eRateUsReason reason);
    void BuyGoldInShop(int gemsCount, int goldCount, int index);
    void JoinFB();
    void JoinGameService();
    void BattleStart(eAnaliticOpponentType opponentType);
    void WriteTutorialStage(eAnaliticTutorialSteps tutorialSteps);
    void WriteNetErrorMessage(string message);
    void WriteLoadingStage(string loadingStage, int session, int globalSession, float timeOffset);
    void WriteConnectionError(string errorMessage);
    void WriteABTestMarker(string marker);
    void WriteFPS(float fpsAvg, string sceneName);
    void WrongTransaction(string orderId, string productId, eAnaliticTransactionError error);
    void BattleComplateNew(eBattleState state, eAnaliticOpponentType opponentType, string botType);
    void TutorialBattleComplete(eBattleState state, int userScullScore, int opponentScullScore, int battleTurns, int battlePenalty, float battleTime);
    void NormalBattleComplete(eBattleState state, int userScullScore, int opponentScullScore, int battleTurns, int battlePenalty, float battleTime);
    void TutorialComplete(float tutorialTime, int sessionsCount);
    void TutorialOpenChest(eChest chestType);
    void BattleCountPerSession(int session, int battleCountPerSession);
    void TutorialOpenChestNew(int chestIndex);
    void StartWatchRecord(eWatchRecord record);
    void TroubleBattleWithRealPeople(bool isTrouble);
    void WriteGetRewardWithChest(bool isHaveChest);
    void WriteQuestStart(eQuest quest, int questId);
    void WriteQuestIdleDay(eQuest quest, int questId, int questLenDays);
    void WriteQuestIdleSession(eQuest quest, int questId, int questLenSessions);
    void WriteQuestComplete(eQuest quest, int questId, int questLenDays, int questLenSessions);
    void WriteQuestTakeReward(eQuest quest, int questId, int questLenDays, int questLenSessions);
    void WriteQuestSkip(eQuest quest, int questId, int questLenDays, int questLenSessions);
    void WriteBattleUseNextButton(int useCount);
    void LogBuyBattlePack(IJX_PurchaseBase purchase, IBattlePack battlePack);
    void LogBattlePack(eLogBattlePackState state, IBattlePack battlePack);
    void LogBuyHolidayPack(IJX_PurchaseBase purchase, IHolidayPack holidayPack);
    void WriteBattleAnalize(IBattleAnalyzer battleAnalyzer);
    void WritePumkinAdd(int pumkinCount);
    void WriteRewardPumkin(int index);
    void WriteNewYearObjAdd(int itemsCount);
    void WriteRewardNewYearObj(int index);
    void WriteChristmasObjAdd(int itemCount);
    void WriteRewardChristmasObj(int index);
    void WriteMagicStonesAdd(eMagicStones magicStones, int count);
    void WriteRewardMagicStones();
    void LogBattleStart(int arena);
    void LogBattleEnd(int arena, bool isWin);
    void LogWatchRewardedVideo();
}
