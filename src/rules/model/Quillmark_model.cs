using ProfConfig;

namespace GameModel;

/// <summary>The model that all battles use. It defines which types of card, card effect, special cell and ultimate exist.</summary>
public sealed class Quillmark_model : Model
{
    public Quillmark_model(IServerLogicProfiler serverLogicProfiler) : base(serverLogicProfiler)
    {
    }

    public Quillmark_model(IServerLogicProfiler serverLogicProfiler, IQM_Config config, NetMessage msgBase) : base(serverLogicProfiler, config, msgBase)
    {
    }

    protected override Model CloneMe(IServerLogicProfiler serverLogicProfiler) => new Quillmark_model(serverLogicProfiler);
    protected override ICardFactory CreateCardsFactory() => new Quillmark_cardsFactory();
    protected override ICellFactory CreateCellsFatrory() => new Quillmark_cellsFacroty();
    protected override IHolidayEventObjFactory CreateHolidayObjFactory() => new Quillmarkers_holidayEventObjFactory();
    protected override IBloodsuckerFactory CreateBloodsuckersFacroty() => new Quillmark_bloodSuckersFacroty();
    protected override IUltimatesFactory CreateUltimateFactory() => new Quillmark_ultimatesFactory();
    protected override IHolidayEventsStrategyFactory CreateHolidayEventStrategyFactory() => new Quillmarkers_holidayEventsStrategyFactory();
    protected override ILogicEventManager_internal CreateTurnEventManager() => new LogicEventManager();

    protected override ILogicEventManager_internal CreateExternalEventManager()
    {
        var evManager = new LogicEventManager();
        QuillmarkEventsManager.Configure(evManager);
        return evManager;
    }
}
