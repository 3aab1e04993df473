namespace GameModel;

/// <summary>The base of behaviours that keep locks on their card for as long as they are enabled.</summary>
public abstract class Restraint(SoulLocks locks) : Bloodsucker
{
    protected override void Enable_w() => locks.Take(GetCardSoul(), GetId());

    protected override void Disable_w()
    {
        locks.Release(GetCardSoul(), GetId());
        // Whoever saw the card only like this was told that it has none.
        if (locks.pr_IsWithoutMana)
            MyCard.UpdateDropManaCount();
    }
}
