using Game;

/// <summary>The chat of smiles.</summary>
public interface ISmileChatManager
{
    void Init(bool isRealGame, Action<eSmile> sendSmileFunc, ePlayer playerType, eAvatar yourAvatar, eAvatar opponentAvatar);
    void OnIncommingSmile(ePlayer player, eSmile smile);
}
