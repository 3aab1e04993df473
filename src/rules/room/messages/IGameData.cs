using Clans;

namespace GameRoom;

/// <summary>A battle as its clients see it. Gives each of them his own view.</summary>
public interface IGameData
{
    void SetGameplayMediatorState(eGameRoomStates state);
    ITurnTimer pr_TurnTimer { get; }

    /// <summary><c>_END</c> while nobody may.</summary>
    void SetCanMakeTurn(ePlayer player);
    void NewPlayerTurn(bool isNewTurn);
    void SetDecManaCoefPerSec(float coef);
    void SetCanDecManaTime(ePlayer player);
    void SetMaxGameRoomTime(float time);
    void SetGameRoomTime(float time);
    void StartDecGameRoomTime();
    float GetCurrentGameRoomTime();

    /// <summary>Records the whole field whenever somebody comes or comes back.</summary>
    void SetLastStaticModelState(Func<NetMessage> record);
    void SetPlayerDetails(ePlayer player, string? name, int lvl, eAvatar avatar, eUltimate ult, int rating, string? clanName, ClanIcon? clanImg);
    void SetWinner(ePlayer player, int player1KilledCards, int player2KilledCards, NetArray player1BattleQuest, NetArray player2BattleQuest);
    void SetDeadHeat(int player1KilledCards, int player2KilledCards, NetArray player1BattleQuest, NetArray player2BattleQuest);
    void SetGameComplete();
    void SetIsTraining(bool isTraining);
    void SetBotPreset(string botPreset);
    void SetObserversCount(int count);
    void UpdateManaState(ePlayer player, float manaCount, bool isManaFull);

    // For clients that play their own moves ahead.
    void SetModel(NetMessage? model);
    bool pr_IsModelExist { get; }
    void SetIsNeedToResetModel(bool isNeed);
    void SetIsPlayerMove(bool isPlayerMove);

    NetMessage CreateNetMessage(ePlayer player, bool isNeedToSendModelData);
    NetMessage CreateNetMessage(ePlayer player, NetMessage simulationModelMessage);
    NetMessage CreateNetMessageMoveCardInStackToNext(ePlayer player, NetMessage moveCardModelMessage);
    NetMessage CreateModelNetMessage();
}
