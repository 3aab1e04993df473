namespace Quillmark.Tests.Client.Tutorials;

/// <summary>Tests of the component that plays the tutorial in automated runs.</summary>
public class TutorialRobotTests
{
    [Theory]
    [InlineData(true, "STEP\n", 2)]
    [InlineData(false, "", 0)]
    public void TutorialPlaysItselfOnlyInAutomatedRuns(bool isTest, string results, int actions)
    {
        using var host = new HeadlessHost();
        var (log, acted) = ("", 0);
        new SceneObject("Robot").Add<TutorialRoboTest>(t => t.m_Results = isTest ? text => log += text : null);
        TutorialRoboTest.Inst!.RunAfterTime("STEP", () => acted++, 3);
        TutorialRoboTest.Inst.RunAfterTime(null, () => acted++, 3);
        host.Run(50, 1 / 20.0);
        Expect.Equal(0, acted);
        host.Run(20, 1 / 20.0);
        Expect.Equal((results, actions), (log, acted));
    }
}
