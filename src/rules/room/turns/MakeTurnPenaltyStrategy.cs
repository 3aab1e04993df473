using GameModel;

namespace GameRoom;

/// <summary>What a player pays for letting his turn run out.</summary>
public sealed class MakeTurnPenaltyStrategy(IModel model, ePlayer playerWhoMakeTurn) : IMakeTurnStrategy
{
    public eTurnStrategy pr_Strategy => eTurnStrategy.PENALTY;

    public MakeTurnStrategyResult MakeTurn()
    {
        model.SimulateTurnPenalty(playerWhoMakeTurn, static _ => new(true));
        return new(true, true);
    }
}
