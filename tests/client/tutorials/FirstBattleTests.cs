using Game;
using Prof;
using Quillmark.Engine;
using Quillmark.Tests.Client.Starting;

namespace Quillmark.Tests.Client.Tutorials;

public sealed class FirstBattleTests
{
    [Fact]
    public void WithoutAHandTheFirstBattlesAreWon()
    {
        using var game = new StartedGame(isVeteran: false);
        var log = "";
        new SceneObject("Robot").Add<TutorialRoboTest>(t => t.m_Results = text => log += text).Object.KeepAlive();
        game.RunUntil(() => StartedGame.Scene == "Game", 30);
        game.RunUntil(() => game.Profile.pr_Tutorial.pr_State.pr_State != eTutorialState.TUT1_BATTLE_1, 300);
        Expect.Equal("", log);
    }
}
