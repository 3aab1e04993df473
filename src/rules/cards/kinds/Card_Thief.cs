using ProfConfig;

namespace GameModel;

/// <summary>Knocks back by one cell, takes the mana of the struck card, which then drops none for some turns, and steps aside.</summary>
public sealed class Card_Thief : SideStepper
{
    protected override bool Strike_w(ICard enemy)
    {
        if (!Hit(enemy, 1, true))
            return false;
        if (IsCanUseIndividualAbility())
            Wait(IterConst.WAIT_ATTACK_FOR_MAGIC, () =>
            {
                TryToCreateBloodsuckerOnAnotherCard<BS_ThiefStealMana>(enemy, theft => theft.Init(this, GetCardConfigModule<ThiefModule>().pr_LockManaOnSteps));
                return IterConst.SOME_WORK;
            });
        return true;
    }
}
