using System.Numerics;

/// <summary>The mentor in the main menu, who tells the player what to do until the tutorials are complete.</summary>
public sealed class MainMenuBigMentor() : Mentor(maxCantClickTime: 0.5f, lockedDelay: 0.8f)
{
    static readonly sPlace s_Place = new(618, new(-22, 0), new(533, 226), new(890, 93), TutorialBubble.LONG, TutorialBubble.LONG);

    /// <summary>Height of the mentor's feet when he stands above the menu's row of chests.</summary>
    const float RAISED_Y = 676;

    /// <summary>Scale at which the raised mentor fits beside the battle button.</summary>
    const float RAISED_SCALE = 0.5f;

    /// <summary>Position of the raised mentor's bubble, above the battle button. It is scaled together with him.</summary>
    static readonly Vector2 s_RaisedBubble = new(580, 498);

    /// <summary>Moves the mentor up, so that the player can see and tap the menu's chests, or back down.</summary>
    public void Raise(bool isRaised)
    {
        var stage = m_Entrance.Rect!;
        m_Entrance.Object.LocalScale = new(isRaised ? RAISED_SCALE : 1);
        stage.AnchoredPosition = isRaised ? new((RAISED_SCALE - 1) * stage.Area.Width / 2, RAISED_Y) : Vector2.Zero;
        m_BubblePlace.Rect!.AnchoredPosition = isRaised ? s_RaisedBubble : s_Place.Bubble;
        Object.Find("Ground")!.Active = !isRaised;
    }

    public static MainMenuBigMentor New(SceneObject parent) => New<MainMenuBigMentor>("BigMentor", "mentor", parent, s_Place);
}
