namespace GameModel;

/// <summary>Shoots in the direction of its move and hits the enemies on that line.</summary>
public sealed class Card_Archer : Card
{
    protected override bool Strike_w(ICard enemy) => Shoot(enemy);

    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card) => PreviewMyAttack<BS_ChainAttack>();
}
