namespace ProfConfig;

public sealed class MatchmakingCalculatorSearch(IMatchmakingConf conf, int ratingPlayer, int winsInARow)
    : IMatchmakingCalculatorSearch
{
    public (int from, int to) GetSearchRange(int searchSec)
    {
        var half = conf.GetAmplitudeTrophyForSearchingSec(searchSec) / 2;
        // A streak shifts the window towards stronger opponents.
        var (from, to) = conf.GetWinsInARow(winsInARow);
        return (Math.Max(ratingPlayer - half + (int)(half * (1 - from)), 0), ratingPlayer + half + (int)(half * (to - 1)));
    }
}
