using ProfConfig;

namespace GameModel;

/// <summary>The state of one battle as every object of the model may read it.</summary>
public interface IModelContext
{
    ILogicEventManager GetExternalEventManager();
    IField GetField();
    IRandom GetRandom();
    IIdGenerator GetIdGenerator();
    IBloodsuckerFactory GetBloodsuckerFactory();
    IFieldData GetFieldData();
    /// <summary>Null between turns.</summary>
    ITurnContext? GetTurnContext();
    bool IsTurn();
    eTurnCommand GetCurrentCommand();
    /// <summary>Iterations since the running turn began.</summary>
    int GetTmpDoIterationIndex();
    /// <summary>Iterations of all moves since the battle began.</summary>
    int GetCurDoIterationIndex();
    IManaContainer GetManaContainer(ePlayer player);
    float GetMaxCardDamage(ePlayer player);
    float GetDamageCoef(ePlayer player);
    float GetDropManaCoef();
    float GetDamageCoef();
    ICardStack GetPlayerStack(ePlayer player);
    int GetPlayerLevel(ePlayer player);
    int GetAdditionalPlayerCardsOnField();
    IQM_Config GetConfig();
    float pr_Penalty { get; }
    IBattleQuestsManager_write pr_BattleQuestsManager { get; }
    IHolidayEventsManager pr_HolidayEventsManager { get; }
    BattleEnvironment pr_Environment { get; }
}

public interface IModelContextWrite : IModelContext
{
    new IFieldWrite GetField();
}

public interface IModelContext_forCommands : IModelContextWrite
{
    void ResetTmpDoIterationIndex();
    void IncTmpDoIterationIndex();
    new ICardStackWrite GetPlayerStack(ePlayer player);
    ITurnContext_forCommands? GetTurnContext_forCommands();
    IField_forCommands GetFieldWrite();
    ILockedCardsManager GetLockedCardsManager();
    IManaContainerWrite GetManaContainerWrite(ePlayer player);
    /// <summary>A new ultimate of the player, ready for its first step.</summary>
    IUltimate? CreateUltimate(ePlayer player);
    void SetDropManaCoef(float coef);
    IPlayerDataTiny GetPlayerData(ePlayer player);
    void SetDamageCoef(float coef);
    void SetAdditionalPlayerCardsOnField(int additionalPlayerCardsCount);
}

/// <summary>For the model and its turns only.</summary>
public interface IModelContext_forTurn : IModelContext_forCommands
{
    void IncCurDoIterationIndex();
    void SetTurnContext(ITurnContext_forCommands turnContext);
    void ResetTurnContext();
    void SetCurrentCommand(eTurnCommand commandType);
    IModelContext_forTurn CloneMe(int revisionNum, ILogicEventManager_internal externalEventManager);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize(bool withoutManaContainer);
}
