namespace GameModel;

/// <summary>Marks that a card carries until the running command ends.</summary>
public interface ICardAttributes
{
    bool IsAttributeExists(eCardAttibute cardAttribute);
    void PushToEndOfCommand(eCardAttibute cardAttribute);
}

public interface ICardAttributes_internal : ICardAttributes
{
    ICardAttributes_internal CloneMe();
    void OnCommandEnd();
    /// <summary>Null without marks.</summary>
    NetMessage? Serialize();
}
