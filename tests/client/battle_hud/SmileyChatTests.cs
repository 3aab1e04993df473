namespace Quillmark.Tests.Client.BattleHud;

public sealed class SmileyChatTests : IDisposable
{
    readonly HudWorld m_World = new();
    readonly List<eSmile> m_Sent = [];

    public void Dispose() => m_World.Dispose();

    SmileChatManager Chat => m_World.Hud.m_SmileChatManager;
    string[] OwnSmileys => [.. Chat.m_PlayerSmiles.Object.Children.Select(static c => c.Name)];
    string[] OpponentSmileys => [.. Chat.m_OpponentSmiles.Object.Children.Select(static c => c.Name)];

    void Begin(bool isRealGame = true)
    {
        Chat.Init(isRealGame, m_Sent.Add, ePlayer.PLAYER_1, eAvatar.KING, eAvatar.QUEEN);
        SmileChatActiveState.pr_Inst.pr_IsActive = true;
    }

    [Fact]
    public void PickedSmileyIsSentAndPanelCloses()
    {
        Chat.OnClickOpenSmilesPanel();
        Expect.True(InputLock.IsGestureEnabled());
        Begin();
        Chat.OnClickOpenSmilesPanel();
        Expect.False(InputLock.IsGestureEnabled());
        m_World.Run(0.1);
        m_World.Host.Tap(Chat.m_SmileChatPanel.Object.FindBelow("WOW")!);
        Expect.Equal([eSmile.WOW], m_Sent);
        Expect.True(InputLock.IsGestureEnabled());
        Expect.Empty(OwnSmileys);
    }

    [Fact]
    public void BackKeyClosesSmileyPanelBeforeAnythingElse()
    {
        var exits = new SceneObject("Exits").Add<WindowExitHandlerPool>();
        var behind = 0;
        exits.Object.Add<WindowExitHandler>(h => h.m_OnClose = () => behind++);
        Begin();
        Chat.OnClickOpenSmilesPanel();
        m_World.Host.PressBack();
        Expect.Equal((true, 0), (InputLock.IsGestureEnabled(), behind));
        m_World.Host.PressBack();
        Expect.Equal(1, behind);
    }

    [Fact]
    public void NewSmileyReplacesPreviousOneOfSamePlayer()
    {
        Begin();
        Chat.OnIncommingSmile(ePlayer.PLAYER_1, eSmile.CRY);
        Chat.OnIncommingSmile(ePlayer.PLAYER_2, eSmile.CRY);
        Expect.Equal(("Smile_M_Cry", "Smile_W_Cry"), (OwnSmileys.Single(), OpponentSmileys.Single()));
        m_World.Run(1);
        Chat.OnIncommingSmile(ePlayer.PLAYER_1, eSmile.WOW);
        m_World.Run(0.2);
        Expect.Equal(["Smile_M_Cry", "Smile_Wow"], OwnSmileys);
        m_World.Run(0.2);
        Expect.Equal(["Smile_Wow"], OwnSmileys);
        m_World.Run(2.4);
        Expect.Single(OwnSmileys);
        m_World.Run(0.2);
        Expect.Empty(OwnSmileys);
    }

    [Fact]
    public void SmileyStaysVisibleWhenResultWindowOpens()
    {
        Begin();
        m_World.Hud.m_GameGuiController.HideGui();
        m_World.Run(1);
        Chat.OnIncommingSmile(ePlayer.PLAYER_2, eSmile.GOOD_GAME);
        for (var at = Chat.m_OpponentSmiles.Object; at is not null; at = at.Parent)
            Expect.Equal(1, at.Get<OpacityGroup>()?.Alpha ?? 1);
        m_World.Run(1);
        var result = new SceneObject("Result");
        Chat.SetNetSmiles(new SceneObject("Own", result).Add<SmileChatSmiles>(), new SceneObject("Other", result).Add<SmileChatSmiles>());
        Expect.Equal(["Smile_GoodGame"], OpponentSmileys);
        Chat.OnIncommingSmile(ePlayer.PLAYER_2, eSmile.THANKS);
        m_World.Run(0.4);
        Expect.Equal(["Smile_Thanks"], OpponentSmileys);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void PlayersCanHideOpponentsSmileysButSpectatorsCannot(bool isRealGame, int seen)
    {
        Begin(isRealGame);
        SmileChatActiveState.pr_Inst.pr_IsActive = false;
        Chat.OnIncommingSmile(ePlayer.PLAYER_1, eSmile.OOPS);
        Chat.OnIncommingSmile(ePlayer.PLAYER_2, eSmile.OOPS);
        Expect.Equal((1, seen), (OwnSmileys.Length, OpponentSmileys.Length));
    }

    [Fact]
    public void HiddenSmileysStayHiddenAfterCrash()
    {
        var folder = Directory.CreateTempSubdirectory("quillmark").FullName;
        Preferences.Open(folder);
        SmileChatActiveState.pr_Inst.pr_IsActive = false;
        // Drops everything that is not on the disk yet.
        Preferences.Open(folder);
        Expect.False(SmileChatActiveState.pr_Inst.pr_IsActive);
        Directory.Delete(folder, true);
    }
}
