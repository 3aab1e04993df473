namespace Quillmark.Tests.Engine;

/// <summary>A new part of the screen only appears when the images of all its elements are ready, so that they don't appear one by one.</summary>
public sealed class ArrivalTests : IDisposable
{
    readonly HeadlessHost m_Host = new();

    public void Dispose() => m_Host.Dispose();

    static SceneObject New(string drawing, SceneObject parent)
    {
        var made = UiRect.New(drawing, 100, 100, parent);
        made.Add<Image>(i => i.Sprite = SpriteLibrary.Find(drawing));
        return made;
    }

    string GetVisibleSprites()
    {
        m_Host.Run();
        return string.Join(' ', m_Host.Painter.Drawn.Select(static d => d.Name));
    }

    [Fact]
    public void NewElementsStayHiddenUntilTheirImagesAreReady()
    {
        var stage = UiRect.New("Stage", 0, 0);
        stage.Add<Canvas>();
        New("icon_gold", stage);
        Expect.Equal("icon_gold", GetVisibleSprites());

        m_Host.Painter.MissingSprites.Add("panel");
        var window = UiRect.New("Window", 0, 0, stage);
        New("lock", New("panel", window));
        Expect.Equal("icon_gold", GetVisibleSprites());
        // An element that is added to a window which is still hidden is not shown either.
        New("icon_gem", window);
        Expect.Equal("icon_gold", GetVisibleSprites());
        m_Host.Painter.MissingSprites.Clear();
        Expect.Equal("icon_gold panel lock icon_gem", GetVisibleSprites());

        // A row that is added to the visible window stays hidden until its image is ready or a second has passed. It is hidden again whenever it is reactivated.
        m_Host.Painter.MissingSprites.Add("row_own");
        var row = UiRect.New("Row", 0, 0, window);
        New("mentor", New("row_own", row));
        Expect.Equal("icon_gold panel lock icon_gem", GetVisibleSprites());
        m_Host.Run(61);
        Expect.Equal("icon_gold panel lock icon_gem mentor", GetVisibleSprites());
        row.Active = false;
        m_Host.Run();
        row.Active = true;
        Expect.Equal("icon_gold panel lock icon_gem", GetVisibleSprites());
    }

    [Fact]
    public void ElementsWaitingForTheirImagesAreNotClicked()
    {
        var clicked = "";
        var stage = UiRect.New("Stage", 0, 0);
        stage.Add<Canvas>();
        SceneObject NewButton(string name, SceneObject parent) => TestElement.New(name, 100, 100, parent, m => m.Clicked = () => clicked += name).Object;
        void Click()
        {
            m_Host.Run();
            m_Host.Press(HeadlessHost.PlaceOf(stage));
            m_Host.Run();
            m_Host.Release();
            m_Host.Run();
        }

        var play = NewButton("play ", stage);
        Click();
        m_Host.Painter.MissingSprites.Add("lock");
        m_Host.Painter.MissingSprites.Add("panel");
        // A button can be clicked although the image of an icon on it is not ready.
        New("lock", play);
        Click();
        // A panel whose image is not ready can't be clicked, but covers the button below it.
        NewButton("buy ", New("panel", stage));
        Click();
        Expect.Equal("play play ", clicked);
        m_Host.Painter.MissingSprites.Clear();
        Click();
        Expect.Equal("play play buy ", clicked);
    }

    [Fact]
    public void LastFrameStaysVisibleUntilTheNewSceneHasItsImages()
    {
        m_Host.Painter.MissingSprites.Add("panel");
        Scenes.Register("Two", static () =>
        {
            New("icon_gold", UiRect.New("First", 0, 0));
            New("panel", UiRect.New("Second", 0, 0));
        });
        Scenes.Load("Two", single: true);
        Expect.Equal("", GetVisibleSprites());
        Expect.True(DrawList.IsNewSceneHidden);
        m_Host.Painter.MissingSprites.Clear();
        Expect.Equal("icon_gold panel", GetVisibleSprites());
        Expect.False(DrawList.IsNewSceneHidden);
    }
}
