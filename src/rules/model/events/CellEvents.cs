namespace GameModel;

/// <summary>What happens to the cells that lie on the field.</summary>
public sealed class CellEvents : ICellEvents, ICellEventsWrite
{
    public delegate void dOnCreate(int id, int showIterationsCount, ePlayer player, eCell cellType, float defaultDamage, int x, int y);
    public delegate void dOnDestroy(int id);
    public delegate void dOnHunterTrapActivate(int id);
    public delegate void dOnSceletonGraveActivate(int id);
    public delegate void dOnFlameFireActivate(int id, int cardId);
    public delegate void dOnMineBlow(int id);
    public delegate void dOnTrap(int id);
    public delegate void dOnMoveTrap(int id);
    public delegate void dOnUpdateLiveSteps(int id, int steps);

    public event dOnCreate? ev_OnCreate;
    public event dOnDestroy? ev_OnDestroy;
    public event dOnHunterTrapActivate? ev_OnHunterTrapActivate;
    public event dOnSceletonGraveActivate? ev_OnSceletonGraveActivate;
    public event dOnFlameFireActivate? ev_OnFlameFireActivate;
    public event dOnMineBlow? ev_OnMineBlow;
    public event dOnTrap? ev_OnTrap;
    public event dOnMoveTrap? ev_OnMoveTrap;
    public event dOnUpdateLiveSteps? ev_OnUpdateLiveSteps;

    public void OnCreate(int id, int showIterationsCount, ePlayer player, eCell cellType, float defaultDamage, int x, int y) => ev_OnCreate?.Invoke(id, showIterationsCount, player, cellType, defaultDamage, x, y);
    public void OnDestroy(int id) => ev_OnDestroy?.Invoke(id);
    public void OnHunterTrapActivate(int id) => ev_OnHunterTrapActivate?.Invoke(id);
    public void OnSceletonGraveActivate(int id) => ev_OnSceletonGraveActivate?.Invoke(id);
    public void OnFlameFireActivate(int id, int cardId) => ev_OnFlameFireActivate?.Invoke(id, cardId);
    public void OnMineBlow(int id) => ev_OnMineBlow?.Invoke(id);
    public void OnTrap(int id) => ev_OnTrap?.Invoke(id);
    public void OnMoveTrap(int id) => ev_OnMoveTrap?.Invoke(id);
    public void UpdateLiveSteps(int id, int steps) => ev_OnUpdateLiveSteps?.Invoke(id, steps);
}
