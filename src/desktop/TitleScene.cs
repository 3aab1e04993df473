using Quillmark.Client;
using Quillmark.Engine;

namespace Quillmark.Desktop;

/// <summary>Shows the title picture while the game's drawings are made ready.</summary>
sealed class TitleScene : Component
{
    // What is said from this part of the work on.
    static readonly (float From, string Text)[] s_Steps =
    [
        (0, "Sharpening the quills…"), (0.25f, "Waking the giant…"), (0.5f, "Polishing skulls…"), (0.75f, "Counting the goblins twice…"), (1, "Ready!"),
    ];

    const float Width = 760;
    const float Inset = 9;

    readonly List<string> m_Drawings = [.. SpriteLibrary.Names];
    TitlePicture m_Picture = null!;
    UiRect m_Fill = null!;
    Label m_Text = null!;
    float m_Shown;
    int m_Ready;

    public static void Build()
    {
        var root = UiRect.New("Title", 0, 0);
        root.Add<Canvas>();
        var picture = TitlePicture.New(root);
        var bar = UiRect.New("Bar", Width, 72, root);
        bar.Rect!.AnchoredPosition = new(0, -860);
        bar.Add<Image>().Sprite = SpriteLibrary.Find("bar_back");
        var fill = UiRect.New("Fill", 0, 72 - 2 * Inset, bar);
        fill.Rect!.AnchorAt(0, 0.5f).AnchoredPosition = new(Inset, 0);
        fill.Add<Image>().Sprite = SpriteLibrary.Find("bar_fill_xp");
        var text = UiRect.New("Text", Width, 60, bar);
        root.Add<TitleScene>(self =>
        {
            self.m_Picture = picture;
            self.m_Fill = fill.Rect!;
            self.m_Text = text.Add<Label>(static l => l.Size = 42);
        });
    }

    protected override void OnFrame()
    {
        if (InputState.BackWentDown)
            App.Quit();
        if (!m_Picture.IsReady)
            return;
        if (m_Ready == 0)
            m_Drawings.ForEach(static d => SpriteLibrary.Prepare(d));
        while (m_Ready < m_Drawings.Count && SpriteLibrary.Prepare(m_Drawings[m_Ready]))
            m_Ready++;
        var progress = m_Ready / (float)m_Drawings.Count;
        m_Shown = Math.Min(progress, m_Shown + Clock.FrameTime * Math.Max(0.3f, 4 * (progress - m_Shown)));
        var room = Width - 2 * Inset;
        m_Fill.Width = Math.Max(m_Fill.Height, room * m_Shown);
        var step = s_Steps.Length - 1;
        while (m_Shown < s_Steps[step].From)
            step--;
        m_Text.Text = s_Steps[step].Text;
    }
}
