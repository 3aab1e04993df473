using Quillmark.Engine;

partial class StoreDialog
{
    [Template("StoreDialog")]
    static SceneObject Layout()
    {
        var root = Overlay.New("StoreDialog", Overlay.eOrder.STORE);
        var dark = UiRect.Fill("Dark", root);
        dark.Add<Image>(static i => (i.Texture, i.Colour) = (Picture.White, Colour.Hex("#1B1236B4")));
        var body = UiParts.Drawing("Body", "panel", root, 880, 900);
        body.CatchesPointer = true;
        body.Object.Add<PopIn>();
        var panel = body.Object;
        var ribbon = UiParts.Drawing("Ribbon", "ribbon_blue", panel, 740, 150).At(0, -15, 0.5f, 1);
        UiParts.Text("Caption", ribbon.Object, 60, 530, "STORE_DIALOG_CAPTION").At(0, 12);
        UiParts.Drawing("Ticket", "ticket", panel, 250).At(0, 215);
        var title = UiParts.Text("Title", panel, 60, 760).At(0, 40);
        var text = UiParts.Text("Text", panel, 44, 740, "STORE_DIALOG_TEXT").At(0, -90);
        (text.Wraps, text.Rect!.Height, text.Colour) = (true, 170, Colour.Hex("#C9D6FF"));
        var buttons = UiRect.Fill("Buttons", panel);
        var self = root.Add<StoreDialog>();
        var buy = GameButton.New("Buy", GameButton.eLook.GOLD, 520, 170, buttons).At(0, -290);
        buy.m_OnClick = self.OnBuyClick;
        GameButton.New("Close", GameButton.eLook.CLOSE, 110, 110, buttons).At(-20, -30, 1, 1).m_OnClick = self.OnCloseClick;
        var waiting = UiParts.Drawing("Waiting", "loading", panel, 140).At(0, -290);
        waiting.Object.Add<Spinner>();
        (self.m_Title, self.m_Price, self.m_Buttons, self.m_Waiting) = (title, buy.Text(), buttons, waiting.Object);
        return root;
    }
}
