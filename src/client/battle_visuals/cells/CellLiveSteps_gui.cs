using System.Numerics;

/// <summary>Shows the number of remaining turns of a trap.</summary>
public interface ICellLiveSteps_gui
{
    void UpdateLiveSteps(int steps, bool isYou, bool isNew);
    void Hide();
}

/// <summary>The number of remaining turns of a trap, on a badge in the colour of the trap's owner.</summary>
public sealed class CellLiveSteps_gui : Component, ICellLiveSteps_gui
{
    const int MAX_SHOWN_TURNS = 9;

    public SceneObject m_BlueBack = null!;
    public SceneObject m_RedBack = null!;
    public Label m_Num = null!;

    readonly RemainingTurns m_RemainingTurns = new();

    public static ICellLiveSteps_gui Create(SceneObject parent)
    {
        var badge = Templates.Copy<CellLiveSteps_gui>("CellLiveSteps_gui", parent)!;
        (badge.Object.LocalPosition, badge.Object.LocalScale) = (new(0, 0, 1), Vector2.One);
        return badge;
    }

    protected override void OnCreated()
    {
        Hide();
    }

    public void UpdateLiveSteps(int steps, bool isYou, bool isNew)
    {
        if (steps is < 0 or > MAX_SHOWN_TURNS)
        {
            Hide();
            return;
        }
        m_BlueBack.Active = isYou;
        m_RedBack.Active = !isYou;
        m_Num.Object.Active = true;
        m_Num.Text = m_RemainingTurns.Count(steps, isNew).Text();
    }

    public void Hide() => m_BlueBack.Active = m_RedBack.Active = m_Num.Object.Active = false;

    [Template("CellLiveSteps_gui")]
    static SceneObject Layout()
    {
        const float x = 66, y = -62;
        var root = new SceneObject("CellLiveSteps_gui");
        return root.Add<CellLiveSteps_gui>(self =>
        {
            self.m_BlueBack = UiParts.Drawing("BlueBack", "badge_player", root, 64).At(x, y).Object;
            self.m_RedBack = UiParts.Drawing("RedBack", "badge_enemy", root, 64).At(x, y).Object;
            self.m_Num = UiParts.Text("Num", root, 36, 60).At(x, y);
        }).Object;
    }
}
