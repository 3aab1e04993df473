using ProfConfig;

namespace GameModel;

/// <summary>Strikes every enemy around it and pushes them back by one position. When it dies, a wave strikes every enemy on the field.</summary>
public sealed class Card_Witcher : WaveSender
{
    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card) => PreviewMyAttack<BS_CircleAttack>();

    protected override bool Strike_w(ICard enemy) => HitAround(1);

    protected override void SendWave_w() => TryToCreateBloodsuckerOnMe<BS_WitcherBlow>(blow =>
        blow.Init(GetCardConfigModule<WitcherModule>().GetDamageAfterExplosion(GetCardSoul().GetCardInfo().GetLevel()), RemoveSelf));
}
