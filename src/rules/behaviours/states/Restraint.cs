namespace GameModel;

/// <summary>Base class of effects that restrict what their card can do, or protect it, for as long as they are enabled.</summary>
public abstract class Restraint(SoulLocks locks) : Bloodsucker
{
    protected override void Enable_w() => locks.Lock(GetCardSoul(), GetId());

    protected override void Disable_w()
    {
        locks.Unlock(GetCardSoul(), GetId());
        // Sends how much mana the card's hits earn now. A client that loaded the battle during the lock only knows the value 0.
        if (locks.pr_IsWithoutMana)
            MyCard.UpdateDropManaCount();
    }
}
