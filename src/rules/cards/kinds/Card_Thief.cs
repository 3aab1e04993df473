using ProfConfig;

namespace GameModel;

/// <summary>
/// Strikes, pushes the enemy by one position and steals its mana: the thief's player gets the mana at once, and the enemy's hits earn
/// none for some turns. Then the thief steps aside.
/// </summary>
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
