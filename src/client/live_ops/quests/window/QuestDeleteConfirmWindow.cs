using Quillmark.Engine;

/// <summary>Asks whether a quest is to be replaced.</summary>
public sealed class QuestDeleteConfirmWindow : Component
{
    Action<bool>? m_Clbk;

    public static void CreateWindow(Action<bool>? clbk) => Window.Create<QuestDeleteConfirmWindow>(w => w.m_Clbk = clbk);

    public void OnYesClick() => Close(true);
    public void OnNoClick() => Close(false);

    void Close(bool isReplace)
    {
        Get<Window>()!.CloseWindow();
        m_Clbk?.Invoke(isReplace);
    }

    [Template("QuestDeleteConfirmWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<QuestDeleteConfirmWindow>(900, 620, "QUEST_DELETE_WINDOW_CAPTION", static w => w.OnNoClick);
        var text = UiParts.Text("Question", self.Object, 52, 760, "QUEST_DELETE_WINDOW_TEXT").At(0, 40);
        text.Wraps = true;
        text.Rect!.Height = 200;
        GameButton.New("No", GameButton.eLook.BLUE, 340, 144, self.Object, "QUEST_DELETE_WINDOW_NO").At(-190, -180).m_OnClick = self.OnNoClick;
        GameButton.New("Yes", GameButton.eLook.GREEN, 340, 144, self.Object, "QUEST_DELETE_WINDOW_YES").At(190, -180).m_OnClick = self.OnYesClick;
        return self.Object;
    }
}
