namespace GameModel;

/// <summary>
/// Pushes the whole line of cards that begins with the enemy it runs into, and strikes every enemy in it. Enemies that die before
/// the end of the move turn into stone. So does the golem when it dies, unless it has survived another golem's strike.
/// </summary>
public sealed class Card_Golem : Card
{
    protected override void Init_w() => TurnIntoStoneAfterDeath();

    protected override bool Strike_w(ICard enemy) =>
        TryToCreateBloodsuckerOnMe<BS_ChainAttack_moveAll>(push => push.Init(enemy, GetCardSoul().GetCurrentAttackStrength(), eDamageType.ATTACK,
            IterConst.CHAIN_PUSH_TIME_DEFAULT, IterConst.CHAIN_MOVE_TIME_DEFAULT, false, 1, Petrify));

    void Petrify(ICard card) => TryToCreateBloodsuckerOnAnotherCard<BS_TurnIntoStone>(card, mark => mark.Init());

    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card) => PreviewMyAttack<BS_ChainAttack_moveAll>();
}
