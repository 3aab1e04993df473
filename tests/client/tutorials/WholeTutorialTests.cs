using Game;
using Prof;
using Quillmark.Engine;
using Quillmark.Tests.Client.Starting;

namespace Quillmark.Tests.Client.Tutorials;

public sealed class WholeTutorialTests
{
    /// <summary>Far more than it takes.</summary>
    const double LONGEST = 1800;

    [Fact]
    public void ANewPlayerComesThroughTheWholeTutorialWithoutAHand()
    {
        using var game = new StartedGame(isVeteran: false);
        var log = "";
        new SceneObject("Robot").Add<TutorialRoboTest>(t => t.m_Results = text => log += text).Object.KeepAlive();
        while (!log.Contains("COMPLETE!"))
        {
            game.Run(60);
            Expect.True(Clock.Time < LONGEST, $"It stands still in {game.Profile.pr_Tutorial.pr_State.pr_State} after:\n{log}{string.Join('\n', InputLock.Describe())}");
        }
        Expect.Equal(eTutorialState.COMPLETE, game.Profile.pr_Tutorial.pr_State.pr_State);
        // An ordinary battle is won by eight kills.
        Expect.InRange(game.Profile.pr_CardStack.GetCur()!.pr_Count, 8, int.MaxValue);
        Expect.Empty(game.Asserts);

        // The next start finds a player who needs no help.
        game.Kill();
        game.RunTo("MainMenu");
    }

    public static TheoryData<string, int> Interruptions => new()
    {
        { "closes the game", 1 }, { "closes the game", 9 }, { "loses the connection", 3 }, { "gives the battle up", 5 },
    };

    /// <param name="seconds">From when he has come to the step.</param>
    [Theory, MemberData(nameof(Interruptions))]
    public void WhoIsInterruptedAtEachStepComesThroughAllTheSame(string how, int seconds)
    {
        using var game = new StartedGame(isVeteran: false);
        var (log, known) = ("", new HashSet<eTutorialState>());
        while (StartedGame.Scene != "MainMenu" || game.Profile.pr_Tutorial.pr_State.pr_Deffered.pr_State != eTutorialState.COMPLETE)
        {
            if (TutorialRoboTest.Inst is null)
                new SceneObject("Robot").Add<TutorialRoboTest>(t => t.m_Results = text => log += text).Object.KeepAlive();
            game.Run(60);
            Expect.True(Clock.Time < LONGEST, $"It stands still in {known.LastOrDefault()} after:\n{log}{string.Join('\n', InputLock.Describe())}");
            if (StartedGame.Scene is not ("Game" or "MainMenu") || !known.Add(game.Profile.pr_Tutorial.pr_State.pr_State))
                continue;
            game.Run(60 * seconds);
            Interrupt(game, how);
        }
    }

    static void Interrupt(StartedGame game, string how)
    {
        if (how == "closes the game")
            game.Kill();
        else if (how == "gives the battle up")
            Scenes.FindComponent<GameplayMediatorClient>()?.SendSurrender();
        else
        {
            NetWork.Net.GetInst()!.GenerateError(1, "");
            game.RunTo("Error");
            game.Engine.Tap(Scenes.FindComponent<ErrorManager>()!.Object.FindBelow("Button")!);
        }
    }
}
