using System.Text.Json.Nodes;
using InboxMessages;
using NetWork;
using Quillmark.Documents;

namespace Quillmark.Tests.Client.Inbox;

public sealed class InboxMessageTests : IDisposable
{
    const string FULL = """
        {
          "date_show": {"$date": "2026-12-20T12:00:00Z"}, "date_hide": {"$date": "2026-12-21T12:00:00Z"}, "time_to_next_alert_s": 3600,
          "message_type": "REWARD", "is_enable": true, "is_show_popup": true, "is_show_inbox": false, "is_disable_substrate_button": true,
          "inbox_caption_id": "caption", "inbox_text_id": "text", "reward": {"GOLD": 1500, "CHEST": "WOODEN"},
          "string": {"caption": {"en": "Hello", "fr": "Salut"}, "text": {"en": "[gold] gold,[endl][crystal] gems, [chest]"}},
          "window": [
            {"name": "Body", "transform": {"size_x": 960.5, "loc_pos_y": -20}, "image": {"image": "WINDOW_BODY", "image_url": "http://a.test/b.png"}},
            {"is_enable": false, "text": {"text_id": "text", "font_size": 17.8, "is_unity": true, "color": "ff8000", "color_shadow": "01020304", "offset_top": 5}},
            {"button": {"action": "URL", "link": "https://a.test"}}, {}
          ]
        }
        """;

    readonly HeadlessHost m_Host = new();
    readonly AssertCapture m_Faults = Assert.Capture();
    readonly FakeServerClock m_Clock = new();

    public void Dispose()
    {
        m_Faults.Dispose();
        m_Host.Dispose();
    }

    Message Read(string text, IInboxMessageReward? reward = null) => new(new PIODataObject(DocumentJson.Read(text)), 7, m_Clock, reward);

    [Fact]
    public void InboxMessageStoredOnDeviceEqualsOriginal()
    {
        var message = Read(FULL);
        var text = message.Serialize().ToJsonString();
        Message copy = new((JsonObject)JsonNode.Parse(text)!, m_Clock, null);
        Expect.Equal(text, copy.Serialize().ToJsonString());
        Expect.Equal((message.pr_DateShow, 7, true), (copy.pr_DateShow, copy.pr_Revision, copy.pr_IsDisableSubstrateButton));
        Expect.Equal((1500, null, eChest.WOODEN), (copy.pr_Reward!.pr_Gold, copy.pr_Reward.pr_Crystal, copy.pr_Reward.pr_Chest));
        Expect.Equal("1\u00A0500 gold,\n0 gems, " + Translate("CHEST_NAME_WOODEN"), copy.pr_InboxText!.GetTextByLang("xx"));
        Expect.Equal(("Salut", "Hello"), (copy.pr_InboxCaption!.GetTextByLang("fr"), copy.pr_InboxCaption.GetTextByLang("de")));
        Expect.Equal(["http://a.test/b.png"], copy.pr_Window.pr_ImagesToLoad);
        var elements = copy.pr_Window.pr_Elements;
        Expect.Equal((960.5f, null, -20f), (elements[0].pr_Transform!.pr_SizeX, elements[0].pr_Transform!.pr_SizeY, elements[0].pr_Transform!.pr_LocPosY));
        Expect.Equal((Colour.Hex("FF8000FF"), 17.8f, 5f), (elements[1].pr_Text!.pr_Color, elements[1].pr_Text!.pr_FontSize, elements[1].pr_Text!.pr_OffsetTop));
        Expect.Equal(("(element)", true, null), (elements[3].pr_Name, elements[3].pr_IsEnable, elements[3].pr_Button));
        Expect.Empty(m_Faults);
    }

    /// <summary>
    /// The message comes from the world's host, which may be hostile. The game has to draw its elements, and stores them on the device.
    /// </summary>
    [Fact]
    public void ElementsOfInboxMessageAreLimitedInSizeAndNumber()
    {
        var document = DocumentJson.Read(FULL);
        DocumentObject part = new() { { "transform", new DocumentObject { { "size_x", 1e9 }, { "size_y", double.NegativeInfinity }, { "pos_x", double.NaN } } } };
        DocumentArray parts = [.. Enumerable.Repeat<DocumentValue>(part, 60)];
        document["window"] = parts;
        Message message = new(new PIODataObject(document), 7, m_Clock, null), copy = new(message.Serialize(), m_Clock, null);
        var place = copy.pr_Window.pr_Elements[0].pr_Transform!;
        Expect.Equal((20, 2048f, -2048f, 0f), (copy.pr_Window.pr_Elements.Length, place.pr_SizeX, place.pr_SizeY, place.pr_PosX));
    }

    [Fact]
    public void InboxMessageIsActiveOnlyWithinItsDates()
    {
        var message = Read(FULL);
        bool[] active = [.. new[] { -1, 0, 86400, 86401 }.Select(seconds =>
        {
            m_Clock.Now = message.pr_DateShow.AddSeconds(seconds);
            return message.pr_IsActive;
        })];
        Expect.Equal([false, true, true, false], active);
        m_Clock.Now = message.pr_DateShow;
        Expect.False(Read(FULL.Replace("\"is_enable\": true", "\"is_enable\": false")).pr_IsActive);
    }

    [Theory]
    [InlineData("\"REWARD\"", "\"reward\"", "ToEnum Not found case label reward")]
    [InlineData("ff8000", "F80", "TryParseColor Incorrect len")]
    [InlineData("ff8000", "+10000", "TryParseColor Incorrect parse color")]
    [InlineData("\"action\": \"URL\"", "\"action\": \"REWARD\"", "ButtonActionEnumConvert.ToEnum REWARD")]
    [InlineData("\"WINDOW_BODY\"", "5", "Incorrect read String: image")]
    [InlineData("\"window\"", "\"windows\"", "Incorrect read DataArray: window")]
    public void InvalidFieldOfInboxMessageIsReportedAndRestIsRead(string right, string wrong, string report)
    {
        var message = Read(FULL.Replace(right, wrong));
        Expect.Contains(m_Faults, fault => fault.Contains(report, StringComparison.Ordinal));
        Expect.Equal("Hello", message.pr_InboxCaption!.GetTextByLang("en"));
    }

    [Fact]
    public void InboxMessageTextStatesRewardFromMailbox()
    {
        var message = Read(FULL, new InboxMessageReward(1234567, null, null));
        Expect.Equal("0 gold,\n1\u00A0234\u00A0567 gems, ", message.pr_InboxText!.GetTextByLang());
        Expect.Null(message.pr_Reward!.pr_Gold);
    }

    [Fact]
    public void DamagedInboxMessageKeepsItsValidFields()
    {
        var json = (JsonObject)JsonNode.Parse("""{"id": "a", "revision": "x", "date_show": "99999999999999999999", "string": {"t": {"en": "Hi", "de": 5}, "u": 3}, "window": [4, {"image": {}}], "reward": 3}""")!;
        Message copy = new(json, m_Clock, null);
        Expect.Equal(("a", 0, default), (copy.pr_Id, copy.pr_Revision, copy.pr_DateShow));
        Expect.Equal("Hi", copy.pr_String.GetText("t")!.GetTextByLang("de"));
        Expect.Null(copy.pr_Reward);
        Expect.Equal(eImageElement.LOAD_BY_URL, Expect.Single(copy.pr_Window.pr_Elements).pr_Image!.pr_Image);
        Expect.False(copy.pr_IsActive);
    }

    [Fact]
    public void BuiltInInboxMessagesAreTranslatedToAllLanguages()
    {
        var files = Directory.GetFiles(Path.Combine(Folders.Content, "backend"), "*.json", SearchOption.AllDirectories);
        var texts = files.SelectMany(static file => JsonNode.Parse(File.ReadAllText(file))!["string"]?.AsObject().Select(text => (file, text.Key, text.Value)) ?? []).ToList();

        Expect.NotEmpty(texts);
        Expect.All(texts, static text => Expect.Empty(StringManagerMediator.pr_Languages.Except(text.Value!.AsObject().Select(static t => t.Key))));
    }

    /// <summary>Clients only load a message again when its revision changes. So the revision is a checksum of the message's file.</summary>
    [Fact]
    public void InboxMessagesHaveRevisionOfTheirContent()
    {
        var folder = Path.Combine(Folders.Content, "backend");
        var revisions = JsonNode.Parse(File.ReadAllText(Path.Combine(folder, "inboxConfig", "inbox.json")))!["messages"]!.AsObject();

        Expect.Equal(revisions.Select(message => $"{message.Key}: {Calculate(message.Key)}"), revisions.Select(static message => $"{message.Key}: {message.Value}"));

        string Calculate(string id) => $"{new CRC.Crc32Dynamic().CRC32String(File.ReadAllText(Path.Combine(folder, "inboxMessages", id + ".json")).ReplaceLineEndings("\n")) % 100_000}";
    }

    [Fact]
    public void InboxMessageAboutFriendsNamesRequiredLevel()
    {
        var level = Read("config/user.json")["social_unlock_level"]!.ToString();
        Expect.All(Read("backend/inboxMessages/friends.json")["string"]!["letter"]!.AsObject(), text => Expect.Contains(level, text.Value!.ToString()));

        static JsonNode Read(string path) => JsonNode.Parse(File.ReadAllText(Path.Combine(Folders.Content, path)))!;
    }
}
