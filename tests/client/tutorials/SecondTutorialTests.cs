using Game;
using Prof;
using Quillmark.Engine;
using Quillmark.Tests.Client.Starting;

namespace Quillmark.Tests.Client.Tutorials;

public sealed class SecondTutorialTests : IDisposable
{
    readonly StartedGame m_Game;
    string m_Log = "";

    public SecondTutorialTests()
    {
        CheatsDefine.FORCED_TUTORIAL_MODE = CheatsDefine.eTutorialGlobalMediator.TUTORIAL_2;
        ConcreteLoading.StartsAfterTutorials = false;
        m_Game = new();
    }

    public void Dispose()
    {
        m_Game.Dispose();
        ConcreteLoading.StartsAfterTutorials = true;
        CheatsDefine.FORCED_TUTORIAL_MODE = null;
    }

    [Fact]
    public void WithoutAHandItIsPlayedToItsEnd()
    {
        new SceneObject("Robot").Add<TutorialRoboTest>(t => t.m_Results = text => m_Log += $"{Clock.Time:0.0} {m_Game.Profile.pr_Tutorial.pr_State.pr_State} {text}").Object.KeepAlive();
        try
        {
            m_Game.RunUntil(() => StartedGame.Scene == "Game", 30);
            m_Game.RunUntil(() => m_Game.Profile.pr_Tutorial.pr_State.pr_State == eTutorialState.COMPLETE, 1800);
        }
        catch (Exception e) { m_Log += e.Message; }
        Expect.Fail(m_Log + string.Join("\n", m_Game.Asserts));
    }
}
