using ProfConfig;

namespace GameModel;

/// <summary>
/// Strikes and pushes the enemy by one position. If the last enemy that hurt the dwarf stands beside it, the dwarf strikes back.
/// </summary>
public sealed class Card_Dwarf : CounterStriker
{
    protected override bool Strike_w(ICard enemy) => Hit(enemy, 1, true);

    protected override void CounterStrike_w(ICard attacker) => StrikeNeighbour(attacker, GetCardConfigModule<DwarfModule>().pr_ForcedPercent);
}
