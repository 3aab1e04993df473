namespace GameModel;

/// <summary>Numbers every card, cell, behaviour and holiday object of one battle.</summary>
public interface IIdGenerator
{
    int Get();
    IIdGenerator CloneMe(int revisionNum);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize();
}
