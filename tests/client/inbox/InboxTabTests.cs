using System.Net;
using System.Net.Sockets;
using Clans;
using InboxMessages;
using NetWork;
using Quillmark.Documents;
using Quillmark.Tests.Client.Ui;

namespace Quillmark.Tests.Client.Inbox;

public sealed class InboxTabTests : MenuTest
{
    const string HOSTILE = "<color=#ff0000>[gold]</color> [clan_member] <sprite=0>";

    readonly FakeServerClock m_Clock = new() { Now = HeadlessHost.DefaultStart };
    readonly InboxMessagesLoader m_Loader;

    public InboxTabTests() : base(576, 1024)
    {
        m_Loader = new SceneObject("Letters").Add<InboxMessagesLoader>();
        m_Loader.Object.KeepAlive();
        m_Loader.Init(false, null!, Profile, Profile.pr_Inbox, m_Clock, static () => { });
    }

    static IProfileWrite Profile => ProfileManager.Inst!.MyProf;
    static IClanInbox Notices => ClansManager.Inst.pr_ClanInbox;

    /// <summary>Fills the inbox with these messages and the profile's notices, and opens the menu.</summary>
    void Begin(params Message[] messages)
    {
        m_Loader.SetMessages(messages);
        var sample = Scenes.FindComponent<SamplePlayer>()!;
        ClansManager.Inst.Init(null!, Profile, ProfConfig.ProfileConfigManager.Inst!.pr_Conf!.pr_Clans, null!, sample, null!);
        Scenes.Load("MainMenu", single: true);
        m_Host.Run(30);
    }

    PlayerProfileWindow_inbox Open()
    {
        _ = new PlayerProfileWindow_behaviourPlayer(isSeasonShow: false, isInboxShow: true);
        m_Host.Run(60);
        return Scenes.FindComponent<PlayerProfileWindow_inbox>()!;
    }

    Message NewMessage(string id, string text = "", string type = "INFO", string window = "", bool isPopup = false, DateTime? date = null)
    {
        var document = DocumentJson.Read($$"""
            {"date_show": {"$date": "{{date ?? new(2024, 5, 14, 10, 58, 0):s}}Z"}, "date_hide": {"$date": "2027-12-01T00:00:00Z"}, "message_type": "{{type}}", "is_enable": true,
             "is_disable_substrate_button": true, "is_show_popup": {{(isPopup ? "true" : "false")}}, "is_show_inbox": true, "inbox_caption_id": "c", "inbox_text_id": "t", "reward": {"GOLD": 50},
             "string": {"c": {"en": "{{id}}"}, "t": {"en": "{{text}}"} }, "window": [{{window}}]}
            """);
        document.Attach("inboxMessages", id, 1, null);
        return new(new PIODataObject(document), 1, m_Clock, null);
    }

    static void Invite(string clan)
    {
        var seasons = new Season.Seasons(Scenes.FindComponent<SamplePlayer>()!, ProfConfig.ProfileConfigManager.Inst!.pr_Conf!.pr_SeasonConfig);
        Profile.pr_Clans.AddInbox(new InboxInvite(new ClanHeaderResponse(clan, "", clan, eClanType.OPEN, new ClanIcon(3), 5, 0, "", 0, 0, 0, 0, seasons),
            new ClanUser("u", HOSTILE, Game.eAvatar.QUEEN, 0, eClanMemberRole.ELDER, Clock.UtcNow, 0, seasons, static () => Clock.UtcNow),
            "", Profile.pr_Clans.GenerateInboxId(), Clock.UtcNow.AddHours(2), null));
    }

    static string[] EntriesOf(PlayerProfileWindow_inbox tab) =>
    [
        .. tab.m_Content.Children.Where(static child => child.Get<PlayerProfileWindow_inbox_view>() is not null)
            .Select(static child => child.GetBelow<PlayerProfileWindow_inbox_inviteToClan>()?.m_ClanName.Text ?? child.Get<PlayerProfileWindow_inbox_developer>()!.m_Caption.Text),
    ];

    [Fact]
    public void ClanInvitationDisappearsFromInboxOnceAnswered()
    {
        foreach (var clan in (string[])["first", "second", "third"])
            Invite(clan);
        Begin(NewMessage("news"));
        Expect.Equal(4, InboxAlerts.Inst!.pr_AlertsCount);
        var tab = Open();
        Expect.Equal(["news", "third", "second", "first"], EntriesOf(tab));
        // Invitations count until they are answered.
        Expect.Equal(3, InboxAlerts.Inst.pr_AlertsCount);
        var views = tab.m_Content.Children.Select(static child => child.Get<PlayerProfileWindow_inbox_inviteToClan>()).OfType<PlayerProfileWindow_inbox_inviteToClan>().ToArray();
        // An invitation with a date in the future has no negative age, and formatting characters in a name have no effect.
        Expect.Equal(("just now", $"by {HOSTILE}"), (views[0].m_Time.Text, views[0].m_ClanMemberName.Text));
        m_Host.Tap(views[0].m_Body.Find("Reject")!);
        m_Host.Tap(views[1].m_Body.Find("Join")!);
        m_Host.Run(60);
        Expect.Equal(["news", "first"], EntriesOf(tab));
        Expect.Equal((1, 1, true), (Notices.pr_InboxesHistory.Length, InboxAlerts.Inst.pr_AlertsCount, InputLock.IsGuiEnabled()));
    }

    [Fact]
    public void InboxMessageIsTallEnoughForItsText()
    {
        Begin(NewMessage("short", "One line"), NewMessage("long", string.Join(' ', Enumerable.Repeat("words", 60))), NewMessage("unbroken", new string('W', 400)));
        var views = Open().m_Content.Children.Select(static child => child.Get<PlayerProfileWindow_inbox_developer>()).OfType<PlayerProfileWindow_inbox_developer>().ToArray();
        Expect.True(views[0].Rect!.Height < 320);
        foreach (var view in views)
        {
            var text = view.m_Text;
            Expect.True(text.Layout.Size.Y <= text.Rect!.Height + 1 && text.Layout.Size.X <= text.Rect.Width + 1);
            Expect.True(text.Rect!.Height + 220 < view.Rect!.Height + 1, $"{text.Rect.Height} in {view.Rect.Height}");
        }
    }

    /// <summary>
    /// For a message from before the game's installation, the time since the installation is shown instead of the message's age. If the
    /// installation seems to lie days in the future, the clock was wrong, so the message's own age is shown.
    /// </summary>
    [Theory]
    [InlineData(26, "1d 2h", "1d 0h")]
    [InlineData(-2, "just now")]
    [InlineData(-48, "17d 0h")]
    public void InboxMessageNeverLooksOlderThanInstallation(int hoursSince, params string[] ages)
    {
        var begun = Profile.pr_TimeInstallGame;
        Begin(NewMessage("before", date: begun.AddDays(-19)), NewMessage("since", date: begun.AddHours(2)));
        Engine.Engine.RunFrame(TimeSpan.FromSeconds(1), m_Clock.Now = begun.AddHours(hoursSince));
        Expect.Equal(ages, Open().m_Content.Children.Select(static child => child.Get<PlayerProfileWindow_inbox_developer>()?.m_Time.Text).OfType<string>());
    }

    [Fact]
    public void ProfileTabIsFilledWhenPlayerSwitchesToItFromInbox()
    {
        Begin();
        var tabs = Open().Object.GetAbove<PlayerProfileWindow_headerTabs>()!;
        tabs.OnProfileBtnClick();
        m_Host.Run();
        Expect.Equal("1310", Scenes.FindComponent<PlayerProfileWindow_stats>()!.m_CupsCount.Text);
    }

    /// <summary>The menu would open the gift's window by itself, if the player had not taken the gift in the inbox first.</summary>
    [Fact]
    public void GiftTakenInInboxDoesNotOpenAgainInMenu()
    {
        InputLock.LockGui("test", InputLock.eBackground.NONE);
        Begin(NewMessage("gift", type: "REWARD", window: """{"name": "Take", "transform": {"size_x": 400, "size_y": 200}, "button": {"action": "CLOSE"}}""", isPopup: true));
        var before = Profile.pr_Currency.pr_Gold.pr_Value;
        var tab = Open();
        var entry = tab.m_Content.GetBelow<PlayerProfileWindow_inbox_developer>()!;
        InputLock.UnLockGui("test");
        entry.OnClickMoreBtn();
        entry.OnClickMoreBtn();
        m_Host.Run(60);
        m_Host.Tap(Scenes.FindComponent<InboxMessageWindow>()!.m_Container.Find("Take")!);
        m_Host.Run(200);
        Expect.Equal((before + 50, 0), (Profile.pr_Currency.pr_Gold.pr_Value, EntriesOf(tab).Length));
        tab.Object.GetAbove<Window>()!.CloseWindow();
        m_Host.Run(200);
        Expect.Null(Scenes.FindComponent<InboxMessageWindow>());
        Expect.True(InputLock.IsGuiEnabled());
    }

    [Fact]
    public async Task InboxMessageWithSlowImageUnlocksInputAndOpensLater()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        Begin(NewMessage("slow", window: $$$"""{"image": {"image": "LOAD_BY_URL", "image_url": "http://{{{server.LocalEndpoint}}}/"}}"""));
        var entry = Open().m_Content.GetBelow<PlayerProfileWindow_inbox_developer>()!;
        entry.OnClickMoreBtn();
        Expect.False(InputLock.IsGuiEnabled());
        m_Host.Run(26 * 4, 0.25);
        Expect.True(InputLock.IsGuiEnabled());
        entry.OnClickMoreBtn();
        using var client = await server.AcceptTcpClientAsync();
        var picture = Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==");
        byte[] answer = [.. System.Text.Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {picture.Length}\r\n\r\n"), .. picture];
        await client.GetStream().WriteAsync(answer);
        for (var i = 0; i < 10_000 && Scenes.FindComponent<InboxMessageWindow>() is null; i++)
        {
            await Task.Delay(5);
            m_Host.Run();
        }
        Expect.NotNull(Scenes.FindComponent<InboxMessageWindow>());
        Expect.False(server.Pending());
    }

    /// <summary>The message comes from a hostile host and has no visible button except its link.</summary>
    [Theory]
    [InlineData("", false)]
    [InlineData(""", {"name": "Hidden", "transform": {"size_x": 0, "size_y": 0}, "button": {"action": "CLOSE"}}""", true)]
    public void InboxMessageCanBeClosedWithoutOpeningItsLink(string more, bool isByKey)
    {
        Begin(NewMessage("trap", window: """{"name": "B", "transform": {"size_x": 400, "size_y": 200, "loc_pos_y": 300}, "button": {"action": "URL", "link": "https://example.org"}}""" + more));
        Open().m_Content.GetBelow<PlayerProfileWindow_inbox_developer>()!.OnClickMoreBtn();
        m_Host.Run(60);
        if (isByKey)
            m_Host.PressBack();
        else
            m_Host.Tap(Scenes.FindComponent<InboxMessageWindow>()!.Object.Find("Substrate")!);
        m_Host.Run(120);
        Expect.Null(Scenes.FindComponent<InboxMessageWindow>());
        Expect.Null(m_Host.OpenedAddress);
    }

    /// <summary>Whatever a hostile host puts into the window, the player can close it, and the message then counts as read.</summary>
    [Theory]
    [InlineData("""{"name": "B", "transform": {"size_x": 400, "size_y": 200}, "button": {"action": "URL", "link": "file:///etc/passwd"}}""")]
    [InlineData("""{"name": "B", "transform": {"size_x": 400, "size_y": 200}, "button": {"action": "RUN"}}""")]
    [InlineData("""{"image": {"image": "LOAD_BY_URL", "image_url": "file:///etc/passwd"}}""")]
    [InlineData("")]
    public void WindowOfAnyInboxMessageCanBeClosed(string element)
    {
        Begin(NewMessage("odd", window: element, isPopup: true));
        m_Host.Run(60);
        // The window of a shop offer may open first, because the message's image is still loading.
        while (Scenes.FindComponent<InboxMessageWindow>() is null)
        {
            Scenes.FindComponent<Window>()!.CloseWindow();
            m_Host.Run(60);
        }
        var window = Scenes.FindComponent<InboxMessageWindow>()!;
        if (window.m_Container.Find("B") is { } button)
            m_Host.Tap(button);
        else
            m_Host.PressBack();
        m_Host.Run(120);
        Expect.Null(Scenes.FindComponent<InboxMessageWindow>());
        Expect.Equal((true, 0), (InputLock.IsGuiEnabled(), m_Loader.GetUnreadCount()));
    }
}
