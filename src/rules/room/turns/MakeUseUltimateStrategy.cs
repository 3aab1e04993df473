using GameModel;

namespace GameRoom;

/// <summary>An ultimate never costs the turn.</summary>
public sealed class MakeUseUltimateStrategy(IModel model, ePlayer playerWhoMakeTurn) : IMakeTurnStrategy
{
    public eTurnStrategy pr_Strategy => eTurnStrategy.ULT;

    public MakeTurnStrategyResult MakeTurn() =>
        new(model.SimulateUseUlt(playerWhoMakeTurn, cards => new(!State_Fight_WaitingPlayerAction.IsPlayerCanMakeTurn(playerWhoMakeTurn, cards))), false);
}
