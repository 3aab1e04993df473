namespace GameModel;

/// <summary>What one season's event does in a battle.</summary>
public interface IHolidayEventsStrategy : IHolidayCustomEvents
{
    string pr_Id { get; }
    void Init(IModelContext_forCommands modelContext);
    NetMessage? Serialize();
    void Deserialize(NetMessage msgBase);
    IHolidayEventsStrategy CloneMe(IModelContext_forCommands modelContext);
}

public interface IHolidayEventsStrategyFactory
{
    IHolidayEventsStrategy? CreateStrategy(string id);
    IHolidayEventsStrategy[] CreateStrategies(NetMessage msgBase);
    NetMessage SerializeStrategies(IHolidayEventsStrategy[] strategies);
}
