namespace GameModel;

/// <summary>Strikes, knocks back by one cell and teleports to a safe place.</summary>
public sealed class Card_Elf : Retreater
{
    protected override bool Strike_w(ICard enemy) => Hit(enemy, 1, true);

    protected override void Retreat_w() => TeleportToSafety();
}
