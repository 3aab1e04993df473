interface IInputLock_internal
{
    int GetGestureLockCount();
    bool IsGestureLockWith(string id);
    bool IsGestureEnabled();
    bool IsGuiEnabled();
    bool IsMouseWheelEnabled();
    void LockGesture(string id);
    void UnLockGesture(string id);
    void UnLockGesture_all();
    void LockMouseWheel(string id);
    void UnLockMouseWheel(string id);
    void UnLockMouseWheel_all();
    int GetGuiLockCount();
    bool IsGuiLockWith(string id);
    void LockGui(string id, InputLock.eBackground background);
    void UnLockGui(string id);
    void UnLockGui_all();
    void LockAll(string id, InputLock.eBackground background);
    void UnLockAll(string id);
    void UnLockAll_all();
    string[] GetAllGestureLocks();
    string[] GetAllGuiLocks();
    string[] GetAllMouseWheelLocks();
}
