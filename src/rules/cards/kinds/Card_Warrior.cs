namespace GameModel;

/// <summary>Strikes every enemy around it and pushes them back by one position. Striking three enemies at once counts towards a quest.</summary>
public sealed class Card_Warrior : Card
{
    const int ENEMIES_FOR_QUEST = 3;

    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card) => PreviewMyAttack<BS_CircleAttack>();

    protected override bool Strike_w(ICard enemy)
    {
        var struck = 0;
        return HitAround(1, new()
        {
            ev_OnAttackCustomCard = _ => struck++,
            ev_OnAttackSuccess = () =>
            {
                if (struck >= ENEMIES_FOR_QUEST)
                    pr_Quests.OnWarriorScaleAttack(GetPlayer());
            },
        });
    }
}
