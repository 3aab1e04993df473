using GameModel;
using ProfConfig;

namespace GameRoom;

/// <summary>Everything that a battle starts with.</summary>
public interface IGameRoomInitData
{
    /// <summary>Who moves first.</summary>
    ePlayer GetNextPlayer();
    IPlayerData? GetPlayerData(ePlayer player);
    IFieldData GetField();
    IRandom GetModelRandom();

    /// <summary>The settings of a scripted battle.</summary>
    bool TryToGetBotConfWrapper([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out BotConfWrapper? botConfWrapper);

    /// <summary>What a missed turn costs.</summary>
    float pr_Penalty { get; }

    NetMessage Serialize();
}
