using System.Collections;
using InboxMessages;

/// <summary>Gives what a message brings. It is the player's, and stored, before anything of it shows.</summary>
public static class InboxMessagesReward
{
    /// <param name="onSaveProfile">For what has to be stored together with the reward.</param>
    /// <param name="clbk">When the player has seen everything.</param>
    public static void GetReward(ICoroutineManager coroutineManager, IInboxMessageReward reward, Action? onSaveProfile, dOnProfileSaveComplate? onProfileSaved, Action? clbk)
    {
        var profile = ProfileManager.Inst!.MyProf;
        var chest = reward.pr_Chest is { } kind and not eChest._END ? new ChestsRewards(kind, profile.pr_User.pr_UserArena.pr_Value, eChestSource.INBOX_MESSAGE_CHEST) : null;
        var (cardsMask, showCounters) = (new ProfileCardsMask(), ChestOpening.HoldCounters());
        chest?.SaveRewardToProfile();
        var crystals = RewardFlyObject.LockDeffered(RewardFlyObject.eRewardType.CRYSTALS);
        var gold = RewardFlyObject.LockDeffered(RewardFlyObject.eRewardType.COINS);
        if (reward.pr_Crystal is { } crystalCount)
            profile.pr_Currency.pr_Crystal.Inc(crystalCount, eCrystalTarget.INC_INBOX_MESSAGE, null);
        if (reward.pr_Gold is { } goldCount)
            profile.pr_Currency.pr_Gold.Inc(goldCount, eGoldTarget.INC_INBOX_MESSAGE, null);
        Guard.Raise(onSaveProfile);
        profile.SaveThenShow(isHere =>
        {
            onProfileSaved?.Invoke(true);
            if (isHere)
                coroutineManager.StartCoroutine(Show());
            else
                ShowAll();
        });

        IEnumerator Show()
        {
            if (reward.pr_Crystal is { } crystalCount)
                RewardFlyObject.CreateReward(crystals, crystalCount, default, null, isHolding: true);
            if (reward.pr_Gold is { } goldCount)
                RewardFlyObject.CreateReward(gold, goldCount, default, null, isHolding: true);
            try
            {
                // The chest would cover counters that still run.
                if (RewardFlyObject.IsAnyFlying)
                {
                    InputHold hold = new(nameof(InboxMessagesReward), InputLock.eBackground.NONE, InputHold.NO_LIMIT);
                    yield return Wait.Until(static () => !RewardFlyObject.IsAnyFlying);
                    hold.Release();
                }
                if (chest is not null)
                {
                    OpenChestScene.CreateWindow(chest, cardsMask, clbk, showCounters);
                    // The chest does it.
                    showCounters = static () => { };
                }
            }
            finally
            {
                // The menu may have ended.
                ShowAll();
            }
            if (chest is null)
                clbk?.Invoke();
        }

        void ShowAll()
        {
            crystals.UnLock();
            gold.UnLock();
            showCounters();
        }
    }
}
