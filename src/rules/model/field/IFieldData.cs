using ProfConfig;

namespace GameModel;

/// <summary>The fixed description of a battle's field and of how cards come onto it.</summary>
public interface IFieldData
{
    int GetWidth();
    int GetHeight();
    int GetMaxCardOnFieldForPlayer();

    /// <summary>A side of a scripted battle may have more than the other.</summary>
    int GetMaxCardOnFieldForPlayer(ePlayer player);
    eCardIssuanceStrategy GetCardIssuanceStrategy();
    bool TryToGetFixedCardPosition(ePlayer player, int cardIndex, out sPos pos);
    NetMessage Serialize();
}
