using Quillmark.Engine;
using ZORIZ;

/// <summary>Celebrates a new level.</summary>
public sealed partial class NewLevelWindow : Component
{
    public Label m_LvlLabel = null!;

    public static void CreateWindow(int lvl, Action? clbk)
    {
        SoundManager.PlaySound("levelup_v3", false, true);
        Window.Create<NewLevelWindow>(w => w.Init(lvl, clbk));
    }

    public void Init(int lvl, Action? clbk)
    {
        m_LvlLabel.Text = lvl.Text();
        Get<Window>()!.ev_OnWindowClose += clbk;
    }
}
