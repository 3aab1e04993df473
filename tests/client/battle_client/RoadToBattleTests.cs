using Game;
using GameModel;
using Prof;
using Quillmark.Engine;
using Quillmark.Tests.Client.Starting;

namespace Quillmark.Tests.Client.Battles;

public sealed class RoadToBattleTests
{
    const double FRAME = 1 / 20.0;

    [Fact]
    public void The_battle_button_leads_into_a_battle_and_back_with_its_reward()
    {
        using var game = new StartedGame();
        game.RunTo("MainMenu");
        for (var round = 0; round < 2; round++)
        {
            Scenes.FindComponent<MainMenuBattleBtn>()!.OnClickBtn();
            game.RunUntil(() => StartedGame.Scene == "Game");
            Play(game);
            game.RunUntil(() =>
            {
                // Ignored until the result has been seen.
                if (Scenes.FindComponent<FinalFightWindow>()?.Object.Find("Close") is { } close)
                    Pointer.Click(close);
                return StartedGame.Scene != "Game";
            });
            game.RunTo("MainMenu");
            BattleFinalRewardSession.Inst.Clear();
        }
        Expect.Empty(game.Asserts);
    }

    /// <summary>Simple moves, until one side has won.</summary>
    static void Play(StartedGame game)
    {
        var wait = 0.0;
        for (var end = Clock.Time + 600; BattleFinalRewardSession.Inst.Get() is null;)
        {
            Expect.True(Clock.Time < end, "the battle stands still");
            game.Run(1, FRAME);
            if (Scenes.FindComponent<GameplayMediatorClient>() is not { } mediator || !mediator.m_Hud.m_SwipeController.pr_IsEnabled
                || !mediator.IsCanMakeTurn() || (wait += FRAME) < 1 || mediator.GetPossibleMoves() is not { Length: > 0 } moves)
                continue;
            wait = 0;
            var move = moves.OrderBy(m => m.m_MoveResult == eMovingCardPotentialResult.ENEMY_CARD ? 0 : 1).First();
            mediator.MakeForcedPlayerMove(new(move.m_Pos.m_X, move.m_Pos.m_Y), move.m_Dir);
        }
    }
}
