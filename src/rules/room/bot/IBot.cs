using GameModel;
using ProfConfig;

namespace GameRoom;

/// <summary>A bot as its room handles it.</summary>
public interface IBot
{
    void SetBehaviour(eBotBehaviourId behaviour);
    void SetBehaviour(IBotConfPreset preset);
    void OnUserSendSmile(eSmile smile);
    void OnGameIsOver(bool isBotWin);
}

/// <summary>Chooses a bot's card move; the direction stays <c>_END</c> when there is none.</summary>
public delegate void dBotMakeMoveDeledate(ref sPos pos, ref eDir dir);

/// <summary>A bot as a scripted battle steers it.</summary>
public interface IBot_forClientTutorial
{
    /// <summary>A bot that is switched off follows the battle, but acts only when told to.</summary>
    void SetEnable(bool isEnable);
    /// <summary>Null gives the choice back to the bot.</summary>
    void SetMakeMoveDelegate(dBotMakeMoveDeledate? makeMove);
    void ForcedSendMove(int x, int y, eDir dir);
    /// <summary>Runs whenever any card is destroyed.</summary>
    void SetOnKillBotCardDelegate(Action? onKill);
    bool pr_IsBotTurn { get; }
    void MakeMoveWithLastGameData();
}
