namespace ProfConfig;

/// <summary>Calculates the trophies for a match as in the Elo system: a victory over a stronger opponent counts more.</summary>
public sealed class MatchmakingCalculatorPoints : IMatchmakingCalculatorPoints
{
    public MatchmakingCalculatorPoints(IMatchmakingConf conf, int ratingPlayerA, int ratingPlayerB, int arena)
    {
        var max = conf.pr_MaxPtsValue;
        var index = conf.pr_Index;
        double lossFactor = conf.GetArenaPtsValueDecCorrect(arena);
        var min = conf.GetArenaMinPtsValue(arena);

        var expectedA = Expected(ratingPlayerA, ratingPlayerB);
        var expectedB = Expected(ratingPlayerB, ratingPlayerA);
        pr_WinsPtsPlayerA = Bound((1 - expectedA) * max);
        pr_LosesPtsPlayerA = Bound(expectedA * max * lossFactor);
        pr_WinsPtsPlayerB = Bound((1 - expectedB) * max);
        pr_LosesPtsPlayerB = Bound(expectedB * max * lossFactor);

        double Expected(int own, int other) =>
            index == 0 ? 0.5 : 1 / (1 + Math.Pow(10, ((double)other - own) / index));

        int Bound(double points)
        {
            if (points < min)
                points = min.Value;
            return (int)Math.Round(Math.Min(points, max), MidpointRounding.ToEven);
        }
    }

    public int pr_WinsPtsPlayerA { get; }
    public int pr_LosesPtsPlayerA { get; }
    public int pr_WinsPtsPlayerB { get; }
    public int pr_LosesPtsPlayerB { get; }
}
