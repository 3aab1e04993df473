using GameModel;
using VManager;

/// <summary>Of everything that happens to cells, what concerns one of them.</summary>
public sealed class VCellEventManager(ILogicEventManager evManager, IVField field, int cellId) : IVCellEventManager_internal
{
    public delegate void dOnHunterTrapActivate();
    public delegate void dOnSceletonGraveActivate();
    public delegate void dOnFlameFireActivate(IVCard card);
    public delegate void dOnMineBlow();
    public delegate void dOnTrap();
    public delegate void dOnMoveTrap();
    public delegate void dOnUpdateLiveSteps(int steps);

    public event dOnHunterTrapActivate? ev_OnHunterTrapActivate;
    public event dOnSceletonGraveActivate? ev_OnSceletonGraveActivate;
    public event dOnFlameFireActivate? ev_OnFlameFireActivate;
    public event dOnMineBlow? ev_OnMineBlow;
    public event dOnTrap? ev_OnTrap;
    public event dOnMoveTrap? ev_OnMoveTrap;
    public event dOnUpdateLiveSteps? ev_OnUpdateLiveSteps;

    public void Init()
    {
        var hub = evManager.GetInterface<ICellEvents>();
        hub.ev_OnHunterTrapActivate += OnHunterTrapActivate;
        hub.ev_OnSceletonGraveActivate += OnSceletonGraveActivate;
        hub.ev_OnFlameFireActivate += OnFlameFireActivate;
        hub.ev_OnMineBlow += OnMineBlow;
        hub.ev_OnTrap += OnTrap;
        hub.ev_OnMoveTrap += OnMoveTrap;
        hub.ev_OnUpdateLiveSteps += OnUpdateLiveSteps;
    }

    public void Dispose()
    {
        var hub = evManager.GetInterface<ICellEvents>();
        hub.ev_OnHunterTrapActivate -= OnHunterTrapActivate;
        hub.ev_OnSceletonGraveActivate -= OnSceletonGraveActivate;
        hub.ev_OnFlameFireActivate -= OnFlameFireActivate;
        hub.ev_OnMineBlow -= OnMineBlow;
        hub.ev_OnTrap -= OnTrap;
        hub.ev_OnMoveTrap -= OnMoveTrap;
        hub.ev_OnUpdateLiveSteps -= OnUpdateLiveSteps;
    }

    void OnHunterTrapActivate(int id)
    {
        if (id == cellId)
            ev_OnHunterTrapActivate?.Invoke();
    }

    void OnSceletonGraveActivate(int id)
    {
        if (id == cellId)
            ev_OnSceletonGraveActivate?.Invoke();
    }

    void OnFlameFireActivate(int id, int cardId)
    {
        if (id == cellId && field.GetCard(cardId) is { } card)
            ev_OnFlameFireActivate?.Invoke(card);
    }

    void OnMineBlow(int id)
    {
        if (id == cellId)
            ev_OnMineBlow?.Invoke();
    }

    void OnTrap(int id)
    {
        if (id == cellId)
            ev_OnTrap?.Invoke();
    }

    void OnMoveTrap(int id)
    {
        if (id == cellId)
            ev_OnMoveTrap?.Invoke();
    }

    void OnUpdateLiveSteps(int id, int steps)
    {
        if (id == cellId)
            ev_OnUpdateLiveSteps?.Invoke(steps);
    }
}
