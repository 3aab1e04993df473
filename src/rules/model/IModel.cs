using ProfConfig;

namespace GameModel;

/// <summary>The one entry into the battle simulation.</summary>
public interface IModel
{
    void Init(float penalty, IQM_Config config, IRandom modelRandom, float decManaCoefPerSec, IPlayerData playerData_1, IPlayerData playerData_2, IFieldData fieldData, eHolidayEvents[] holidayEvent);
    void SimulateFirstCards(bool isSendStartFight);
    void SimulateFirstCards_forTutorial(bool isSendStartFight, ePlayer player);
    void SimulateAddCards_forTutorial(ePlayer player);
    /// <summary>Announces the whole state of the battle to its listeners.</summary>
    void SimulateStaticCreation(bool isSendStartFight);
    bool SimulateMoveCardInStackToNext(ePlayer player, int cardId);
    /// <summary>A player's swipe of the card at <paramref name="pos"/>.</summary>
    bool Simulate(sPos pos, eDir direction, Model.dOnSimulateQuestions strategy);
    void SimulateStartPlayerTurn(ePlayer player);
    bool SimulateUseUlt(ePlayer player, Model.dOnSimulateQuestions strategy);
    void SimulateTurnPenalty(ePlayer player, Model.dOnSimulateQuestions strategy);
    void SimulateIncDropMana();
    void SimulateIncAdditionalCardsOnField();
    IMovingCard[] GetMovingCards();
    IMovingCard[] GetMovingCards(ePlayer player);
    ICard[] GetCards(ePlayer player);
    ICell[] GetCells(ePlayer player);
    ICard? GetCard(sPos pos);
    ICell? GetCell(sPos pos);
    sPos GetCardPos(int cardId);
    ePlayer GetCardPlayer(int cardId);
    bool IsFixedCardsKilled(ePlayer player);
    int GetKilledCardsCount(ePlayer player);
    int GetFixedKilledCardsCount(ePlayer player);
    /// <summary>Neither side could ever reach the other.</summary>
    bool IsPotentialDeadheat();
    ILogicEventManager GetEventManager();
    void DecManaTime(ePlayer player, float timeInSec);
    float GetManaCount(ePlayer player);
    bool IsManaFull(ePlayer player);
    bool IsCardExist(sPos pos, ePlayer player);
    int pr_FieldWidth { get; }
    int pr_FieldHeight { get; }
    int pr_DoIterationIndex { get; }
    IModel CloneMe();
    bool pr_IsRevisionCorrect { get; }
    NetMessage Serialize();
    NetMessage Serialize_withoutManaContainer();
    IBattleQuestsManager pr_BattleQuestsManager { get; }
    BattleEnvironment pr_Environment { get; }
}
