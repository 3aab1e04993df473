using System.Collections;
using InboxMessages;

/// <summary>Gives what a message brings. It is the player's, and stored, before anything of it shows.</summary>
public static class InboxMessagesReward
{
    /// <param name="onSaveProfile">For what has to be stored together with the reward.</param>
    /// <param name="clbk">When the player has seen everything.</param>
    public static void GetReward(ICoroutineManager coroutineManager, IInboxMessageReward reward, Action? onSaveProfile, dOnProfileSaveComplate? onProfileSaved, Action? clbk) =>
        coroutineManager.StartCoroutine(GetReward_coroutine(reward, onSaveProfile, onProfileSaved, clbk));

    static IEnumerator GetReward_coroutine(IInboxMessageReward reward, Action? onSaveProfile, dOnProfileSaveComplate? onProfileSaved, Action? clbk)
    {
        var profile = ProfileManager.Inst!.MyProf;
        var chest = reward.pr_Chest is { } kind and not eChest._END ? new ChestsRewards(kind, profile.pr_User.pr_UserArena.pr_Value, eChestSource.INBOX_MESSAGE_CHEST) : null;
        var cardsMask = chest is null ? null : new ProfileCardsMask();
        var showCounters = ChestOpening.HoldCounters();
        chest?.SaveRewardToProfile();
        var crystals = reward.pr_Crystal is null ? null : RewardFlyObject.LockDeffered(RewardFlyObject.eRewardType.CRYSTALS);
        var gold = reward.pr_Gold is null ? null : RewardFlyObject.LockDeffered(RewardFlyObject.eRewardType.COINS);
        if (reward.pr_Crystal is { } crystalCount)
            profile.pr_Currency.pr_Crystal.Inc(crystalCount, eCrystalTarget.INC_INBOX_MESSAGE, null);
        if (reward.pr_Gold is { } goldCount)
            profile.pr_Currency.pr_Gold.Inc(goldCount, eGoldTarget.INC_INBOX_MESSAGE, null);
        Guard.Raise(onSaveProfile);
        var isStored = false;
        profile.Save(true, isSuccess =>
        {
            isStored = true;
            onProfileSaved?.Invoke(isSuccess);
        });

        if (crystals is not null)
            RewardFlyObject.CreateReward(crystals, reward.pr_Crystal!.Value, default, null, isHolding: true);
        if (gold is not null)
            RewardFlyObject.CreateReward(gold, reward.pr_Gold!.Value, default, null, isHolding: true);
        try
        {
            // The chest would cover counters that still run.
            if (RewardFlyObject.IsAnyFlying || !isStored)
            {
                InputHold hold = new(nameof(InboxMessagesReward), InputLock.eBackground.NONE, InputHold.NO_LIMIT);
                yield return Wait.Until(() => isStored && !RewardFlyObject.IsAnyFlying);
                hold.Release();
            }
        }
        finally
        {
            // The menu may have ended.
            showCounters();
        }
        if (chest is not null)
        {
            var isSeen = false;
            OpenChestScene.CreateWindow(chest, cardsMask!, () => isSeen = true);
            if (!isSeen)
                yield return Wait.Until(() => isSeen);
        }
        clbk?.Invoke();
    }
}
