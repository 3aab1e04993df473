namespace GameModel;

/// <summary>Shoots every enemy on its line.</summary>
public sealed class Card_Archer : Card
{
    protected override bool Strike_w(ICard enemy) => Shoot(enemy);

    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card) => OfferMyAttack<BS_ChainAttack>();
}
