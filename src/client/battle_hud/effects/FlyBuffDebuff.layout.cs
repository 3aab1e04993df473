partial class FlyBuffDebuff
{
    [Template("FlyBuffDebuff")]
    static SceneObject Layout()
    {
        var root = UiRect.New("FlyBuffDebuff", 300, 100);
        var self = root.Add<FlyBuffDebuff>();
        FillIn(self, root, 60);
        self.m_BuffSprite = SpriteLibrary.Find("IconBuffAttack");
        self.m_DefuffSprite = SpriteLibrary.Find("IconDebuffAttack");
        var icon = UiRect.New("Icon", 64, 64, root);
        icon.Rect!.AnchoredPosition = new(-100, ABOVE_CARD);
        self.m_IconImage = icon.Add<Image>(static i => i.CatchesPointer = false);
        return root;
    }
}
