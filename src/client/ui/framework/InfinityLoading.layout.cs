using Quillmark.Client;

partial class InfinityLoading
{
    const float BAR_WIDTH = 1069;
    const float BAR_HEIGHT = 72;
    const float INSET = 9;

    [Template("InfinityLoading")]
    static SceneObject Layout()
    {
        var root = new SceneObject("InfinityLoading");
        var inside = Overlay.New("Internal", Overlay.eOrder.LOADING, root);
        UiRect.Fill("Blocker", inside).Add<TouchArea>();
        TitlePicture.New(inside);
        var tips = NewLabel("Tips", inside, -742, 1000, 120, 44);
        tips.Wraps = true;
        var bar = UiRect.New("Bar", BAR_WIDTH, BAR_HEIGHT, inside);
        bar.Rect!.AnchoredPosition = new(0, -860);
        bar.Add<Image>(static i => i.Sprite = SpriteLibrary.Find("bar_back"));
        var fill = UiRect.New("Fill", 0, BAR_HEIGHT - 2 * INSET, bar);
        fill.Rect!.AnchorAt(0, 0.5f).AnchoredPosition = new(INSET, 0);
        fill.Add<Image>(static i => i.Sprite = SpriteLibrary.Find("bar_fill_xp"));
        var percent = NewLabel("Percent", bar, 0, BAR_WIDTH - 80, 60, 42);
        percent.Text = "0%";
        var description = NewLabel("Description", inside, -940, 1000, 50, 34);
        var curtain = UiParts.Plain("Curtain", "#1B1236", inside, 1536, 2048);
        curtain.Alpha = 0;
        root.Add<InfinityLoading>(self =>
        {
            (self.m_Internal, self.m_Curtain) = (inside, curtain);
            self.pr_LoadingProgress = fill.Add<LoadingProgressBar>();
            self.pr_LoadingPercent = percent;
            self.pr_LoadingTips = tips;
            self.pr_CommandDescription = description;
        });
        return root;
    }

    static Label NewLabel(string name, SceneObject parent, float y, float width, float height, float size)
    {
        var label = UiRect.New(name, width, height, parent);
        label.Rect!.AnchoredPosition = new(0, y);
        return label.Add<Label>(l =>
        {
            l.Size = size;
            l.SmallestSize = size * 0.6f;
            l.CatchesPointer = false;
        });
    }
}
