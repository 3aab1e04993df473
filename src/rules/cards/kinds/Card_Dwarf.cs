using ProfConfig;

namespace GameModel;

/// <summary>Strikes and knocks back by one cell; strikes back at the last enemy who hurt it, if that one stands beside it.</summary>
public sealed class Card_Dwarf : CounterStriker
{
    protected override bool Strike_w(ICard enemy) => Hit(enemy, 1, true);

    protected override void CounterStrike_w(ICard attacker) => StrikeNeighbour(attacker, GetCardConfigModule<DwarfModule>().pr_ForcedPercent);
}
