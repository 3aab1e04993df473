namespace Quillmark.Tests.Rules.Battles;

/// <summary>Tests of the objects through which a battle raises its events.</summary>
public class EventHubTests
{
    [Fact]
    public void ReadersAndWritersOfEventsShareTheSameHub()
    {
        var hubs = new Quillmark_model(new ServerLogicProfilerFake()).GetEventManager();
        Expect.Same(hubs.GetInterface<ICardEvents>(), hubs.GetInterface<ICardEventsWrite>());
        using var reports = Assert.Capture();
        Expect.Null(hubs.GetInterface<IModel>());
        Expect.Equal(["LogicEventManager.GetInterface<T>: not contains GameModel.IModel"], reports);
    }
}
