namespace GameModel;

/// <summary>Strikes and pushes the enemy by one position. Then it teleports, if possible to a safe place.</summary>
public sealed class Card_Elf : Retreater
{
    protected override bool Strike_w(ICard enemy) => Hit(enemy, 1, true);

    protected override void Retreat_w() => TeleportToSafety();
}
