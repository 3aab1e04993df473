namespace GameModel;

/// <summary>Only plain blows harm it: no frost, fire, poison or lightning, and nothing weakens it. Strikes without a push.</summary>
public sealed class Card_Monk : Card
{
    protected override void Init_w() => AddToMe<BS_MonkStability>(stability => stability.Init(), "monk stability");
}
