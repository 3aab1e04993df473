namespace GameModel;

/// <summary>A pickup of the season that lies on the field until a card comes over it.</summary>
public interface IHolidayEventObj
{
    eHolidayEventObj pr_ObjType { get; }
    int pr_Id { get; }
    sPos pr_Pos { get; }
    NetMessage Serialize();
    void Deserialize(IModelContextWrite modelContext);
}

public interface IHolidayEventObj_forCommands : IHolidayEventObj, IEventSimulateStaticCreation
{
    void Init(int id, IModelContextWrite modelContext);
    void Dispose();
    IHolidayEventObj_forCommands CloneMe(int revisionNum, IModelContextWrite modelContext);
    bool IsCorrectRevision(int revisionNum);
    void OnCardUnderMe(ICard card);
}
