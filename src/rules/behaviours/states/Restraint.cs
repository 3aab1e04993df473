namespace GameModel;

/// <summary>Base class of effects that put locks on their card for as long as they are enabled.</summary>
public abstract class Restraint(SoulLocks locks) : Bloodsucker
{
    protected override void Enable_w() => locks.Lock(GetCardSoul(), GetId());

    protected override void Disable_w()
    {
        locks.Unlock(GetCardSoul(), GetId());
        // Sends the card's mana again, because a player who has returned to the battle meanwhile has received 0.
        if (locks.pr_IsWithoutMana)
            MyCard.UpdateDropManaCount();
    }
}
