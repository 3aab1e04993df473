using Quillmark.Engine;

/// <summary>Accompanies the player through the menus of the tutorials.</summary>
public sealed class MainMenuBigMentor() : Mentor(maxCantClickTime: 0.5f, lockedDelay: 0.8f)
{
    static readonly sPlace s_Place = new(618, new(-22, 0), new(533, 226), new(890, 93), TutorialBubble.LONG, TutorialBubble.LONG);

    /// <summary>Over the row of chests.</summary>
    const float RAISED = 690;

    /// <summary>While he stands there, the chests below him can be seen and touched.</summary>
    public void Raise(bool isRaised)
    {
        m_Entrance.Rect!.AnchoredPosition = new(0, isRaised ? RAISED : 0);
        Object.Find("Ground")!.Active = !isRaised;
    }

    public static MainMenuBigMentor New(SceneObject parent) => New<MainMenuBigMentor>("BigMentor", "mentor", parent, s_Place);
}
