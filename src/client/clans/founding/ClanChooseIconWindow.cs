using Clans;

/// <summary>Window in which the player chooses the clan's emblem.</summary>
public sealed class ClanChooseIconWindow : Component
{
    const float ICON_SIZE = 192;

    Action<ClanIcon?>? m_Clbk;

    /// <param name="clbk">Gets null if the player closes the window without choosing an emblem.</param>
    public static void CreateWindow(Action<ClanIcon?>? clbk) => Window.Create<ClanChooseIconWindow>(w => w.m_Clbk = clbk);

    public void OnCloseClick() => Close(null);

    void Close(ClanIcon? icon)
    {
        Get<Window>()!.CloseWindow();
        m_Clbk?.Invoke(icon);
    }

    [Template("ClanChooseIconWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<ClanChooseIconWindow>(1100, 1600, "CLAN_CHOOSE_ICON_CAPTION", static w => w.OnCloseClick);
        var list = ScrollView.New("Icons", 0, 0, self.Object);
        list.Rect!.Stretch(20, 84, 20, 24);
        var content = list.Content.Object;
        LayoutGroup.Grid(content, new(ICON_SIZE), new(14), static g => g.Padding = new(0, 30, 0, 30));
        content.Add<FitContent>(static f => f.FitsWidth = false);
        for (var index = ClanIcon.MIN_INDEX; index <= ClanIcon.MAX_INDEX; index++)
        {
            ClanIcon icon = new(index);
            var button = UiParts.Drawing(icon.pr_ClanImageName, icon.pr_ClanImageName, content, ICON_SIZE, ICON_SIZE).Object;
            button.Add<JXButton>(b => b.m_OnClick = () => self.Close(icon));
        }
        return self.Object;
    }
}
