using Quillmark.Engine;

/// <summary>What the pages of the main menu share: a canvas as large as the view on a ground that is always wide enough.</summary>
static class MainMenuPage
{
    /// <summary>From page to page: the widest view.</summary>
    public const float WIDTH = 1536;
    public const float HEIGHT = 2048;

    public static SceneObject New(string name, string ground)
    {
        var page = UiRect.New(name, WIDTH, HEIGHT);
        page.Add<Canvas>();
        UiParts.Drawing("Ground", ground, page, WIDTH, HEIGHT);
        return page;
    }
}
