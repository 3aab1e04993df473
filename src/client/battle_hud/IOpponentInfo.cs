using Game;

/// <summary>Who the player plays against.</summary>
public interface IOpponentInfo
{
    void Init(IPlayerInfo playerInfo, GameplayMediatorClient.eMediatorMode mode);
}
