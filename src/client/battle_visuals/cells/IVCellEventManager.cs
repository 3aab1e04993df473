public interface IVCellEventManager
{
    event VCellEventManager.dOnHunterTrapActivate? ev_OnHunterTrapActivate;
    event VCellEventManager.dOnSceletonGraveActivate? ev_OnSceletonGraveActivate;
    event VCellEventManager.dOnFlameFireActivate? ev_OnFlameFireActivate;
    event VCellEventManager.dOnMineBlow? ev_OnMineBlow;
    event VCellEventManager.dOnTrap? ev_OnTrap;
    event VCellEventManager.dOnMoveTrap? ev_OnMoveTrap;
    event VCellEventManager.dOnUpdateLiveSteps? ev_OnUpdateLiveSteps;
}

public interface IVCellEventManager_internal : IVCellEventManager
{
    void Init();
    void Dispose();
}
