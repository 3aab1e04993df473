partial class SupportScreen
{
    const float WIDTH = 1100, HEIGHT = 1760;
    const float INSIDE = 1000;

    [Template("SupportScreen")]
    static SceneObject Layout()
    {
        var root = Overlay.New("SupportScreen", Overlay.eOrder.STORE);
        UiRect.Fill("Dark", root).Add<Image>(static i => (i.Texture, i.Colour) = (Picture.White, Colour.Hex("#1B1236E6")));
        var panel = UiParts.Drawing("Panel", "panel", root, WIDTH, HEIGHT).Object;
        var ribbon = UiParts.Drawing("Ribbon", "ribbon_blue", panel, 860, 150).At(0, -15, 0.5f, 1);
        var self = root.Add<SupportScreen>();
        self.m_Caption = UiParts.Text("Caption", ribbon.Object, 62, 620, "SUPPORT_CAPTION").At(0, 12).Get<LanguageStr>()!;
        GameButton.New("Close", GameButton.eLook.CLOSE, 110, 110, panel).At(-37, -30, 1, 1).m_OnClick = self.OnBackClick;
        self.m_Topics = Topics(self, panel);
        self.m_Page = Page(self, panel);
        self.m_MessageForm = MessageForm(self, panel);
        self.m_Page.Object.Active = self.m_MessageForm.Active = false;
        return root;
    }

    static SceneObject Topics(SupportScreen self, SceneObject panel)
    {
        var topics = UiRect.New("Topics", INSIDE, HEIGHT - 220, panel);
        UiParts.Drawing("Mentor", "mentor_happy", topics, 380).At(0, -190, 0.5f, 1);
        for (var i = 0; i < s_Topics.Length; i++)
        {
            var id = s_Topics[i];
            GameButton.New(id, GameButton.eLook.BLUE, 900, 156, topics, $"SUPPORT_{id.ToUpperInvariant()}_CAPTION").At(0, -480 - 174 * i, 0.5f, 1)
                .m_OnClick = () => self.OnTopicClick(id);
        }
        GameButton.New("Write", GameButton.eLook.GREEN, 900, 156, topics, "SUPPORT_WRITE", "edit").At(0, 130, 0.5f, 0).m_OnClick = self.OnWriteClick;
        return topics;
    }

    static ScrollView Page(SupportScreen self, SceneObject panel)
    {
        var page = ScrollView.New("Page", INSIDE, HEIGHT - 220, panel).At(0, -40);
        LayoutGroup.Column(page.Content.Object, 60);
        page.Content.Object.Add<FitContent>(static f => f.FitsWidth = false);
        self.m_Text = UiParts.Text("Text", page.Content.Object, 44, INSIDE - 40, "SUPPORT_MISSING_TEXT", TextAlign.Left);
        (self.m_Text.Wraps, self.m_Text.SmallestSize, self.m_Text.Weight, self.m_Text.LineSpacing) = (true, 0, FontWeight.Bold, 1.3f);
        self.m_Text.Object.Add<FitContent>(static f => f.FitsWidth = false);
        UiParts.Drawing("Mentor", "mentor", page.Content.Object, 420);
        return page;
    }

    static SceneObject MessageForm(SupportScreen self, SceneObject panel)
    {
        var form = UiRect.New("Letter", INSIDE, HEIGHT - 220, panel);
        var text = UiParts.Text("Info", form, 44, 900, "SUPPORT_WRITE_INFO").At(0, -110, 0.5f, 1);
        (text.Wraps, text.Rect!.Height, text.Colour) = (true, 130, Colour.Hex("#C9D6FF"));
        self.m_Message = InputField.New("Message", 940, 1020, form).At(0, -710, 0.5f, 1);
        (self.m_Message.IsMultiLine, self.m_Message.Limit) = (true, 2000);
        self.m_Send = GameButton.New("Send", GameButton.eLook.GREEN, 460, 160, form, "SUPPORT_SEND").At(0, -1370, 0.5f, 1);
        self.m_Send.m_OnClick = self.OnSendClick;
        return form;
    }
}
