using Game;
using ProfConfig;
using static ProfEvents.BattleComplateEvent;

namespace JXAnalitics;

// Not sent yet.
partial class JX_AnaliticsWriter
{
    public void TutorialUnlockChest(int index) { }
    public void TutorialBuyGems() { }
    public void FindNewTile(eCard cardType, eFindCardSource findCardSource) { }
    public void TileUpgrade(eCard cardType, int goldCount) { }
    public void OpenChest(eChest chestType, eOpeningChestType openingChestType) { }
    public void StartOpeningChest(eChest chestType) { }
    public void OpenChestByGems(eChest chestType, int gemsCount) { }
    public void ReceiveChest(eChest chestType, eAnaliticChestSource chestSource, int count) { }
    public void BattleComplate(eBattleState state) { }
    public void BuyInShopGems(IJX_PurchaseBase purchase, IGemsSlot slot) { }
    public void BuyGoldInShop(int gemsCount, int goldCount, int index) { }
    public void JoinFB() { }
    public void JoinGameService() { }
    public void BattleStart(eAnaliticOpponentType opponentType) { }
    public void WriteTutorialStage(eAnaliticTutorialSteps tutorialSteps) { }
    public void WriteLoadingStage(string loadingStage, int session, int globalSession, float timeOffset) { }
    public void WriteABTestMarker(string marker) { }
    public void WriteFPS(float fpsAvg, string sceneName) { }
    public void WrongTransaction(string orderId, string productId, eAnaliticTransactionError error) { }
    public void BattleComplateNew(eBattleState state, eAnaliticOpponentType opponentType, string botType) { }
    public void TutorialBattleComplete(eBattleState state, int userScullScore, int opponentScullScore, int battleTurns, int battlePenalty, float battleTime) { }
    public void NormalBattleComplete(eBattleState state, int userScullScore, int opponentScullScore, int battleTurns, int battlePenalty, float battleTime) { }
    public void TutorialComplete(float tutorialTime, int sessionsCount) { }
    public void TutorialOpenChest(eChest chestType) { }
    public void BattleCountPerSession(int session, int battleCountPerSession) { }
    public void TutorialOpenChestNew(int chestIndex) { }
    public void StartWatchRecord(eWatchRecord record) { }
    public void TroubleBattleWithRealPeople(bool isTrouble) { }
    public void WriteGetRewardWithChest(bool isHaveChest) { }
    public void WriteQuestStart(eQuest quest, int questId) { }
    public void WriteQuestIdleDay(eQuest quest, int questId, int questLenDays) { }
    public void WriteQuestIdleSession(eQuest quest, int questId, int questLenSessions) { }
    public void WriteQuestComplete(eQuest quest, int questId, int questLenDays, int questLenSessions) { }
    public void WriteQuestTakeReward(eQuest quest, int questId, int questLenDays, int questLenSessions) { }
    public void WriteQuestSkip(eQuest quest, int questId, int questLenDays, int questLenSessions) { }
    public void WriteBattleUseNextButton(int useCount) { }
    public void WriteBattleAnalize(IBattleAnalyzer battleAnalyzer) { }
    public void WritePumkinAdd(int pumkinCount) { }
    public void WriteRewardPumkin(int index) { }
    public void WriteNewYearObjAdd(int itemsCount) { }
    public void WriteRewardNewYearObj(int index) { }
    public void WriteChristmasObjAdd(int itemCount) { }
    public void WriteRewardChristmasObj(int index) { }
    public void WriteMagicStonesAdd(eMagicStones magicStones, int count) { }
    public void WriteRewardMagicStones() { }
    public void LogWatchRewardedVideo() { }
}
