using ProfConfig;

namespace GameModel;

/// <summary>Strikes every enemy around it and weakens their attack for some turns.</summary>
public sealed class Card_DarkKnight : Card
{
    const int ENEMIES_FOR_QUEST = 3;

    protected override bool Strike_w(ICard enemy)
    {
        var weakened = 0;
        return HitAround(0, new()
        {
            ev_OnAttackCustomCard = card =>
            {
                if (!IsCanUseIndividualAbility())
                    return;
                weakened++;
                Wait(IterConst.WAIT_ATTACK_FOR_MAGIC, () => Weaken(card));
            },
            ev_OnAttackSuccess = () =>
            {
                if (weakened >= ENEMIES_FOR_QUEST)
                    pr_Quests.OnDarkKnightWeakenAttack(GetPlayer());
            },
        });
    }

    IterResult Weaken(ICard card)
    {
        var module = GetCardConfigModule<DarkKnightModule>();
        TryToCreateBloodsuckerOnAnotherCard<BS_DebuffAttack>(card, debuff => debuff.Init(module.pr_DebuffAttack_01, module.pr_DebuffTurnCount));
        return IterConst.SOME_WORK;
    }
}
