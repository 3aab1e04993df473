namespace GameModel;

/// <summary>A player's mana, which fills up to the next ultimate.</summary>
public interface IManaContainer
{
    /// <summary>Adds the mana that the card drops.</summary>
    void IncMana(ICard card);
    void IncMana(ICard card, float manaCount);
}

public interface IManaContainerWrite : IManaContainer, IEventSimulateStaticCreation
{
    void DecManaTime(float timeInSec);
    bool IsManaFull();
    float GetManaCount();
    void UseAllMana();
    IManaContainerWrite CloneMe(int revisionNum, ILogicEventManager evManager);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize();
}
