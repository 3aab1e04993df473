using ProfConfig;

namespace GameModel;

/// <summary>
/// Splits into several imps at the start of the next turn, even if this is the opponent's turn. Until then, it strikes without a
/// push and steps aside. Its deck slot only counts as killed when all of these imps are dead. Fire does not harm it.
/// </summary>
public sealed class Card_Imps : SideStepper
{
    protected override bool IsMarkInCardStackAsKilled_w() => false;

    protected override void Init_w() => AddToMe<BS_ImpStability>(stability => stability.Init(), "imp stability");

    protected override IterResult StartPlayerTurnIteration_w() =>
        TryToCreateBloodsuckerOnMe<BS_ImpsCloning>(cloning => cloning.Init(GetCardConfigModule<ImpsModule>().pr_CardCount, RemoveSelf))
            ? IterConst.SOME_WORK
            : IterConst.DO_NOTHING;
}
