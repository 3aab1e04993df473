public interface IVHolidayEventObjEventManager
{
    event VHolidayEventObjEventManager.dOnPlayerTake? ev_OnPlayerTake;
}

public interface IVHolidayEventObjEventManager_internal : IVHolidayEventObjEventManager
{
    void Init();
    void Dispose();
}
