using Game;

namespace GameModel;

/// <summary>
/// Strikes without a push. It leaves a grave where its player moves it away and where it dies: graves poison enemies, and poison
/// does not harm it.
/// </summary>
public sealed class Card_Skeleton : Card
{
    protected override void Init_w() => AddToMe<BS_SkeletonStability>(stability => stability.Init(), nameof(BS_SkeletonStability));

    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card)
    {
        var interactions = OfferHit(eDamageType.ATTACK);
        if (IsCanUseIndividualAbility())
            interactions.PushFromCells<BS_Poison>(eDamageType.POISON);
        return interactions;
    }

    protected override void OnPlayerMoveSuccess_w(sPos fromPos) => TryLayCell(eCell.SCELETON_GRAVE, fromPos, IterConst.CREATE_CELL_MOVE);

    protected override void OnCardWithoutHealth_w()
    {
        TryLayCell(eCell.SCELETON_GRAVE, GetPosition(), IterConst.CREATE_CELL_DEATH);
        RemoveSelf();
    }
}
