/// <summary>Keeps the player's hands off until the clan has answered, which it also does when it is lost.</summary>
static class ClanRequest
{
    public static void Send(string lockId, Action<Action<bool>> request, Action<bool>? clbk)
    {
        InputLock.LockAll(lockId, InputLock.eBackground.BACKGROUND_LOADING_ICON);
        request(isSuccess =>
        {
            InputLock.UnLockAll(lockId);
            clbk?.Invoke(isSuccess);
        });
    }
}
