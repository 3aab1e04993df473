namespace Quillmark.Tests.Client.Chests;

public sealed class RewardedVideoTests : IDisposable
{
    readonly HeadlessHost m_Host = new();
    readonly AssertCapture m_Faults = Assert.Capture();
    readonly SceneObject m_Service;

    public RewardedVideoTests()
    {
        Templates.AddFrom(typeof(ClipScreen).Assembly);
        SamplePlayer.Init();
        Templates.Copy("InputLock")!.KeepAlive();
        m_Service = new("Clips");
        m_Service.Add<RewardedVideo>().Init();
        m_Host.Run();
    }

    public void Dispose()
    {
        m_Host.Dispose();
        m_Faults.Dispose();
    }

    /// <summary>Input is locked while the film is running, and unlocked however the film ends.</summary>
    [Theory]
    [InlineData("seen", 1800)]
    [InlineData("closed", 0)]
    [InlineData("restarted", 0)]
    public void OnlyFullyWatchedFilmShortensWaitingTimeOfChest(string end, int seconds)
    {
        var slot = MyProf.pr_ChestStack.GetSlot(0)!;
        slot.Remove();
        slot.SetClosedChest(Game.eChest.GOLDEN, 10800, 1);
        slot.StartOpen();
        var films = RewardedVideoManager.Inst;
        Expect.True(films.pr_IsCanPlayVideo);
        films.PlayVideo(0);
        Expect.False(films.pr_IsCanPlayVideo || InputLock.IsGuiEnabled());
        m_Host.Run(60);
        if (end == "closed")
            m_Host.Tap(Scenes.FindComponent<ClipScreen>()!.Object.Find("Close")!);
        else if (end == "restarted")
            m_Service.Destroy();
        else
            m_Host.Run(15 * 60);
        m_Host.Run(2);
        Expect.True(InputLock.IsGuiEnabled());
        Expect.Null(Scenes.FindComponent<ClipScreen>());
        Expect.InRange(slot.pr_Ticks, 10800 - seconds - 20, 10800 - seconds);
        // After a film that he has fully watched, the player can watch the next one after a pause of one minute.
        Expect.Equal(end == "closed", films.pr_IsCanPlayVideo);
        m_Host.Run(620, 0.1);
        Expect.Equal(end != "restarted", films.pr_IsCanPlayVideo);
        // Each attempt to save the profile reports "Not Init", because the sample player can't be saved.
        Expect.DoesNotContain(m_Faults, static fault => fault != "Not Init");
    }
}
