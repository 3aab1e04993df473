namespace GameModel;

/// <summary>What happens to the cells that lie on the field. Listeners subscribe here.</summary>
public interface ICellEvents
{
    event CellEvents.dOnCreate? ev_OnCreate;
    event CellEvents.dOnDestroy? ev_OnDestroy;
    event CellEvents.dOnHunterTrapActivate? ev_OnHunterTrapActivate;
    event CellEvents.dOnSceletonGraveActivate? ev_OnSceletonGraveActivate;
    event CellEvents.dOnFlameFireActivate? ev_OnFlameFireActivate;
    event CellEvents.dOnMineBlow? ev_OnMineBlow;
    event CellEvents.dOnTrap? ev_OnTrap;
    event CellEvents.dOnMoveTrap? ev_OnMoveTrap;
    event CellEvents.dOnUpdateLiveSteps? ev_OnUpdateLiveSteps;
}

/// <summary>The raising side of <see cref="ICellEvents"/>.</summary>
public interface ICellEventsWrite
{
    void OnCreate(int id, int showIterationsCount, ePlayer player, eCell cellType, float defaultDamage, int x, int y);
    void OnDestroy(int id);
    void OnHunterTrapActivate(int id);
    void OnSceletonGraveActivate(int id);
    void OnFlameFireActivate(int id, int cardId);
    void OnMineBlow(int id);
    void OnTrap(int id);
    void OnMoveTrap(int id);
    void UpdateLiveSteps(int id, int steps);
}
