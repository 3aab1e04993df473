using Game;
using GameModel;
using Quillmark.Engine;

namespace Quillmark.Tests.Client.Battles;

public sealed class WholeBattleTests : IDisposable, IWatchInfoController
{
    readonly BattleWorld m_World = new();
    readonly List<string> m_Log = [];

    public void Dispose() => m_World.Dispose();

    void IWatchInfoController.OnBattleStart(ePlayer player, int arena) => m_Log.Add($"start {player} {arena}");
    void IWatchInfoController.OnBattleEnd() => m_Log.Add("end");
    void IWatchInfoController.OnBattleComplete() { }
    void IWatchInfoController.OnReconnect() { }
    void IWatchInfoController.Dispose() => m_Log.Add("gone");

    [Fact]
    public void A_battle_with_a_bot_runs_from_the_first_card_to_the_reward()
    {
        m_World.Enter(this);
        var mediator = m_World.Mediator;
        var (turns, wait) = (0, 0f);
        while (BattleFinalRewardSession.Inst.Get() is null)
        {
            Expect.True(Clock.Time < 600, $"the battle stands still after {turns} moves");
            m_World.Host.Run(1, 1 / 20.0);
            if (!mediator.m_Hud.m_SwipeController.pr_IsEnabled || !mediator.IsCanMakeTurn() || (wait += Clock.FrameTime) < 1)
                continue;
            wait = 0;
            if (mediator.GetPossibleMoves() is not { Length: > 0 } moves)
                continue;
            var move = moves.OrderBy(m => m.m_MoveResult == eMovingCardPotentialResult.ENEMY_CARD ? 0 : 1).First();
            mediator.MakeForcedPlayerMove(new(move.m_Pos.m_X, move.m_Pos.m_Y), move.m_Dir);
            turns++;
        }
        Expect.True(turns > 5, $"{turns} moves");
        // This player is stored nowhere; his quests ask for it once.
        Expect.Equal(["Not Init"], m_World.Asserts);
        Expect.Equal(["start PLAYER_1 1", "end"], m_Log);
    }
}
