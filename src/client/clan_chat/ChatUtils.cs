using Quillmark.Engine;
using RTimeStamp;
using ZORIZ;

/// <summary>What the parts of the clan's chat have in common.</summary>
static class ChatUtils
{
    public static DateTime Now => CloudTimeStamp.Inst?.GetTimeStamp() ?? Clock.UtcNow;

    /// <summary>Calls back when names, roles or the language have changed.</summary>
    public static void Listen(Subscriptions subscriptions, Action onUpdateData)
    {
        var texts = StringManager.GetInst();
        Action<string> onChangeLanguage = _ => onUpdateData();
        subscriptions.Add(() => texts.OnChangeLanguage_add(onChangeLanguage), () => texts.OnChangeLanguage_del(onChangeLanguage));
        if (ClansManager.Inst.pr_ClanDynamic is { } clan)
            subscriptions.Add(() => clan.ev_OnUpdateUsers += onUpdateData, () => clan.ev_OnUpdateUsers -= onUpdateData);
    }

    /// <summary>In minutes and more.</summary>
    public static string GetTimeText(int seconds)
    {
        var texts = StringManager.GetInst();
        return TimeUtils.MultiFormat_min(seconds, texts.GetString("MISC_DAY"), texts.GetString("MISC_H"), texts.GetString("MISC_MIN"));
    }

    public static string GetTimeAgo(DateTime time)
    {
        var seconds = (int)Math.Clamp((Now - time).TotalSeconds, 0, int.MaxValue);
        return StringManager.GetInst().GetString("WND_TVQ_AGO").Replace("[x_time]", GetTimeText(seconds));
    }

    /// <summary>Asks the clan for something while the player's hands are off. False without a clan.</summary>
    /// <param name="done">Comes also when the clan is lost before it has answered.</param>
    public static bool Ask(string lockId, Action<IClanDynamic, Action<bool>> request, Action<bool> done)
    {
        if (ClansManager.Inst.pr_ClanDynamic is not { } clan)
            return false;
        InputLock.LockAll(lockId, InputLock.eBackground.NONE);
        request(clan, isSuccess =>
        {
            InputLock.UnLockAll(lockId);
            done(isSuccess);
        });
        return true;
    }
}
