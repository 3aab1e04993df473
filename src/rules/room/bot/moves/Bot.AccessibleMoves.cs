using FieldObservers;
using GameModel;

namespace GameRoom;

public sealed partial class Bot
{
    /// <summary>Knows the moves that are possible on the field, and chooses one for the bot.</summary>
    public sealed class AccessibleMoves(ILogicEventManager evManager, IRoom_forBot room)
    {
        readonly IFieldObserver m_FieldObserver = new FieldObserver(evManager);
        readonly IRandom m_Random = room.CreateRandom();
        HeuristicManager? m_HeuristicManager;

        public void SetHeuristics(string[] heuristics)
        {
            m_HeuristicManager = new(m_FieldObserver, room);
            m_HeuristicManager.CreateHeuristics(heuristics);
        }

        public IFieldCardMove[] GetMoves(ePlayer player) => [.. m_FieldObserver.GetCards_onlyMovable(player).SelectMany(card => card.pr_PotentialMoves)];

        public IFieldCardMove[] GetMoves(ePlayer player, eMovingCardPotentialResult movingResult) =>
            Array.FindAll(GetMoves(player), move => move.pr_PotentialResult == movingResult);

        public bool IsPossible(ePlayer player, sPos pos, eDir dir) =>
            Array.Exists(GetMoves(player), move => move.pr_Dir == dir && move.pr_Card.pr_Pos.IsPosIdentical(pos));

        /// <summary>
        /// Chooses a random move: an attack if possible, otherwise a simple move, otherwise help for a card of the same side. If there
        /// are only blocked moves, it chooses one of these. Otherwise, the bot would wait until its turn time is over, which can be
        /// three minutes in a tutorial.
        /// </summary>
        public IFieldCardMove? GetSimpleMove(ePlayer player) =>
            GetRandomMove(GetMoves(player, eMovingCardPotentialResult.ENEMY_CARD))
            ?? GetRandomMove(GetMoves(player, eMovingCardPotentialResult.SIMPLE_MOVE))
            ?? GetRandomMove(GetMoves(player, eMovingCardPotentialResult.INTERACT_WITH_SELF_CARD))
            ?? GetRandomMove(GetMoves(player));

        /// <param name="stupidAction_one">Probability of a random move, from 0 to 1.</param>
        public IFieldCardMove? GetSmartMove(ePlayer player, float stupidAction_one)
        {
            Assert.Check(m_HeuristicManager is not null, "Bot_AccessibleMoves.GetSmartMove: m_HeuristicManager == null");
            return m_HeuristicManager is null ? GetSimpleMove(player) : m_HeuristicManager.GetBestMove(GetMoves(player), stupidAction_one);
        }

        IFieldCardMove? GetRandomMove(IFieldCardMove[] moves) => moves.Length == 0 ? null : moves[m_Random.GetInt(moves.Length)];
    }
}
