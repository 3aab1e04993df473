namespace GameModel;

/// <summary>Used for a player without an ultimate. Does nothing.</summary>
public sealed class Ult_Default(ePlayer player, int playerLvl) : Ultimate(eUltimate._END, player, playerLvl)
{
    protected override IterResult TryToDoSomething_w() => IterConst.DO_NOTHING;
}
