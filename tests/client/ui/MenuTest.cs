namespace Quillmark.Tests.Client.Ui;

/// <summary>A sample player before his main menu, which each test opens itself. He is stored nowhere and says so at each save.</summary>
public abstract class MenuTest : IDisposable
{
    protected readonly HeadlessHost m_Host;
    protected readonly AssertCapture m_Faults = Assert.Capture();

    protected MenuTest(int width, int height, eTutorialState tutorial = eTutorialState.COMPLETE)
    {
        m_Host = new(width, height);
        Templates.AddFrom(typeof(MainMenuScene).Assembly);
        SamplePlayer.Init(tutorial);
        Templates.Copy("InputLock")!.KeepAlive();
        Templates.Copy("SoundManager")!.KeepAlive();
        Scenes.Register("MainMenu", MainMenuScene.Build);
    }

    /// <summary>A page outside the game that the configuration names.</summary>
    protected static void SetPage(string key, string address) => ((ConfBase)GameConfig.pr_User).pr_MyDataObject.Add(key, address);

    public virtual void Dispose()
    {
        JX_PurchaseManager.ClearInst();
        var faults = m_Host.TakeExceptions();
        m_Host.Dispose();
        m_Faults.Dispose();
        // Battles can begin and end here, but there is no host to ask for a room, or to settle with.
        Expect.All(faults, static fault => Expect.Matches("SearchingOpponentWindow|BattleResults.Settle", fault));
    }
}
