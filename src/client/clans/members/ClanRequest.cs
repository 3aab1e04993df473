/// <summary>Keeps the player's hands off until the clan has answered, which it also does when it is lost.</summary>
static class ClanRequest
{
    /// <summary>Tells the player when his clan can take nobody in: the clan's room would only do nothing.</summary>
    public static bool IsFull()
    {
        const string text = "PPW_CLAN_FULL";
        if (ClansManager.Inst.pr_ClanDynamic is not { } clan || clan.pr_Users.Length < ProfileConfigManager.Inst!.pr_Conf!.pr_Clans.pr_MaxUsersCount)
            return false;
        TextHintsManager.Inst?.Create(0, text, StringManager.GetInst().GetString(text));
        return true;
    }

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
