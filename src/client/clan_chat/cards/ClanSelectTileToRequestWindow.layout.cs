partial class ClanSelectTileToRequestWindow
{
    const float WIDTH = 1113;
    const float HEIGHT = 1780;

    [Template("ClanSelectTileToRequestWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<ClanSelectTileToRequestWindow>(WIDTH, HEIGHT, "CCS_ASK_FOR_CARDS", static w => w.OnCloseClick);
        var root = self.Object;
        self.m_Text1 = UiParts.Text("Text1", root, 38, WIDTH - 80).At(0, -118, 0.5f, 1);
        self.m_Text1.Colour = Colour.Hex("#C9D6FF");
        self.m_Text2 = UiParts.Text("Text2", root, 46, WIDTH - 80).At(0, -176, 0.5f, 1);
        (self.m_Text2.HasMarkup, self.m_Text2.Colour) = (true, Colour.Hex("#C9D6FF"));
        UiParts.Plain("Back", "#1C195059", root, 0, 0).Rect!.Stretch(22, 218, 22, 28);
        var view = ScrollView.New("Cards", 100, 100, root);
        view.Rect!.Stretch(26, 224, 26, 34);
        self.m_Content = view.Content;
        self.m_Empty = UiRect.New("Empty", 0, 0, root);
        UiParts.Drawing("Board", "board_empty", self.m_Empty, 480).At(0, 30);
        UiParts.Text("Text", self.m_Empty, 44, 900, "CCS_NO_CARDS").At(0, -280);
        self.m_Top = UiRect.Fill("Top", root, 26, 224, 26, 34);
        return root;
    }
}
