namespace GameModel;

/// <summary>
/// Takes no damage from cold, fire, poison or lightning, and cannot be frozen, poisoned or weakened by a dark knight. Strikes
/// without a push.
/// </summary>
public sealed class Card_Monk : Card
{
    protected override void Init_w() => AddToMe<BS_MonkStability>(stability => stability.Init(), "monk stability");
}
