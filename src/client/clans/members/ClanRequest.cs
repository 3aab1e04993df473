/// <summary>Keeps the player's hands off until the clan has answered, which it also does when it is lost.</summary>
static class ClanRequest
{
    public static void Send(string lockId, Action<Action<bool>> request, Action<bool>? clbk,
        InputLock.eBackground background = InputLock.eBackground.BACKGROUND_LOADING_ICON)
    {
        InputLock.LockAll(lockId, background);
        request(isSuccess =>
        {
            InputLock.UnLockAll(lockId);
            clbk?.Invoke(isSuccess);
        });
    }
}
