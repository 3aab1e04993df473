namespace GameModel;

/// <summary>The ultimate of a player who has none.</summary>
public sealed class Ult_Default(ePlayer player, int playerLvl) : Ultimate(eUltimate._END, player, playerLvl)
{
    protected override IterResult TryToDoSomething_w() => IterConst.DO_NOTHING;
}
