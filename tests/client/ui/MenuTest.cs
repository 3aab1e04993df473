namespace Quillmark.Tests.Client.Ui;

/// <summary>Base class of tests in the main menu. Each test opens the menu itself.</summary>
public abstract class MenuTest : IDisposable
{
    protected readonly HeadlessHost m_Host;

    /// <summary>The faults that the game reports. The sample player can't be saved, so each attempt to save him is reported too.</summary>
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

    /// <summary>Sets the address of a web page in the configuration.</summary>
    protected static void SetPage(string key, string address) => ((ConfBase)GameConfig.pr_User).pr_MyDataObject.Add(key, address);

    public virtual void Dispose()
    {
        JX_PurchaseManager.ClearInst();
        var faults = m_Host.TakeExceptions();
        m_Host.Dispose();
        m_Faults.Dispose();
        // There is no host, so searching for an opponent and storing the result of a battle fail.
        Expect.All(faults, static fault => Expect.Matches("SearchingOpponentWindow|BattleResults.Settle", fault));
    }
}
