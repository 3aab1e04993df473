partial class FlyScore
{
    [Template("FlyScore")]
    static SceneObject Layout() => New("FlyScore", 64);

    [Template("FlyBuffMana")]
    static SceneObject ManaLayout()
    {
        var root = New("FlyBuffMana", 56);
        var icon = UiRect.New("Icon", 56, 56, root);
        icon.Rect!.AnchoredPosition = new(-92, ABOVE_CARD);
        root.Get<FlyScore>()!.m_IconImage_may_be_null = icon.Add<Image>(static i =>
        {
            i.Sprite = SpriteLibrary.Find("icon_mana");
            i.CatchesPointer = false;
        });
        return root;
    }

    static SceneObject New(string name, float size)
    {
        var root = UiRect.New(name, 300, 100);
        var self = root.Add<FlyScore>();
        FillIn(self, root, size);
        return root;
    }
}
