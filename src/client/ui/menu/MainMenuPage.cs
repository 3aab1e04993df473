using Quillmark.Engine;

/// <summary>What the pages of the main menu share: a canvas as large as the view on a ground that is always wide enough.</summary>
static class MainMenuPage
{
    /// <summary>From page to page: the widest view.</summary>
    public const float WIDTH = 1536;
    public const float HEIGHT = 2048;

    /// <summary>Where a page's own things begin and end: below the header and above the tabs.</summary>
    public const float TOP = 135;
    public const float BOTTOM = 250;

    public static SceneObject New(string name, string ground)
    {
        var page = UiRect.New(name, WIDTH, HEIGHT);
        page.Add<Canvas>();
        var back = UiRect.New("Ground", WIDTH, HEIGHT, page);
        back.Add<OpacityGroup>();
        UiParts.Drawing("Picture", ground, back, WIDTH, HEIGHT);
        return page;
    }
}
