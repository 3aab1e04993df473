using GameModel;

namespace Game;

/// <summary>Creates all event hubs of a battle.</summary>
public static class QuillmarkEventsManager
{
    public static void Configure(ILogicEventManager_internal evManager)
    {
        evManager.RegisterManager<ITurnEventsWrite, ITurnEvents>(new TurnEvents());
        evManager.RegisterManager<ICellEventsWrite, ICellEvents>(new CellEvents());
        evManager.RegisterManager<ICardEventsWrite, ICardEvents>(new CardEvents());
        evManager.RegisterManager<ICardStackEventsWrite, ICardStackEvents>(new CardStackEvents());
        evManager.RegisterManager<IBloodsuckerEventsWrite, IBloodsuckerEvents>(new BloodsuckerEvents());
        evManager.RegisterManager<IManaContainerEventsWrite, IManaContainerEvents>(new ManaContainerEvents());
        evManager.RegisterManager<IUltimatesEventsWrite, IUltimatesEvents>(new UltimatesEvents());
        evManager.RegisterManager<IHolidayEventsWrite, IHolidayEvents>(new HolidayEvents());
    }
}
