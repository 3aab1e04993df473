using FieldObservers;
using GameModel;

namespace GameRoom;

public sealed partial class Bot
{
    /// <summary>
    /// Rates a move by adding up the values of the heuristics that the bot's preset lists. A heuristic that is listed twice
    /// counts twice.
    /// </summary>
    public sealed class HeuristicManager(IFieldObserver fieldObserver, IRoom_forBot room)
    {
        readonly IRandom m_Rand = room.CreateRandom();
        readonly List<Func<MoveView, float>> m_Heuristics = [];

        public void CreateHeuristics(string[] names)
        {
            foreach (var name in names)
            {
                var isKnown = s_Heuristics.TryGetValue(name, out var heuristic);
                Assert.Check(isKnown, $"HeuristicFactor.CreateHeuristics: unknown name {name}");
                if (isKnown)
                    m_Heuristics.Add(heuristic!);
            }
        }

        /// <summary>Returns the best move, or a random one of several that are equally good.</summary>
        /// <param name="stupidAction_one">Probability that a random move is returned instead, from 0 to 1.</param>
        public IFieldCardMove? GetBestMove(IFieldCardMove[] moves, float stupidAction_one)
        {
            if (moves.Length == 0)
                return null;
            if (m_Rand.GetInt(100) < (int)(stupidAction_one * 100))
                return moves[m_Rand.GetInt(moves.Length)];
            var totals = Array.ConvertAll(moves, move => GetTotal(move, moves));
            var highest = totals.Max();
            var best = moves.Where((_, i) => totals[i].CompareTo(highest) == 0).ToArray();
            return best[m_Rand.GetInt(best.Length)];
        }

        public float GetTotal(IFieldCardMove move, IFieldCardMove[] allMoves)
        {
            var view = new MoveView(move, allMoves, fieldObserver, room);
            var total = 0f;
            foreach (var heuristic in m_Heuristics)
                total += heuristic(view);
            return total;
        }
    }
}
