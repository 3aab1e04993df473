/// <summary>Subscriptions to changes that many screens show.</summary>
static class CommonSubscriptions
{
    /// <summary>The callback is called after the player has joined or left a clan.</summary>
    public static void OnClanChange(this Subscriptions subscriptions, Action callback)
    {
        var clans = ClansManager.Inst;
        dOnLeaveClan onLeave = _ => callback();
        subscriptions.Add(() => clans.ev_OnJoinedToClan += callback, () => clans.ev_OnJoinedToClan -= callback);
        subscriptions.Add(() => clans.ev_OnLeaveClan += onLeave, () => clans.ev_OnLeaveClan -= onLeave);
    }

    public static void OnLanguageChange(this Subscriptions subscriptions, Action callback)
    {
        var texts = StringManager.GetInst();
        Action<string> onChange = _ => callback();
        subscriptions.Add(() => texts.OnChangeLanguage_add(onChange), () => texts.OnChangeLanguage_del(onChange));
    }
}
