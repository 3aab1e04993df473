using Game;

namespace GameModel;

/// <summary>Leaves poisonous thorns where its move starts and where it dies. Strikes every enemy around it and knocks them back by one cell.</summary>
public sealed class Card_Druid : Card
{
    protected override bool Strike_w(ICard enemy) => HitAround(1);

    protected override void OnPlayerMoveSuccess_w(sPos fromPos) => TryLayCell(eCell.DRUID_THORNS, fromPos, IterConst.CREATE_CELL_MOVE);

    protected override void OnCardWithoutHealth_w()
    {
        TryLayCell(eCell.DRUID_THORNS, GetPosition(), IterConst.CREATE_CELL_DEATH);
        RemoveSelf();
    }

    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card)
    {
        var interactions = OfferMyAttack<BS_CircleAttack>();
        if (IsCanUseIndividualAbility())
            interactions.PushFromCells<BS_Poison>(eDamageType.POISON);
        return interactions;
    }
}
