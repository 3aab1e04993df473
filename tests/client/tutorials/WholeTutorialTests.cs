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
}
