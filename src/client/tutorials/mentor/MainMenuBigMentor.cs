using Quillmark.Engine;

/// <summary>Accompanies the player through the menus of the tutorials.</summary>
public sealed class MainMenuBigMentor() : Mentor(maxCantClickTime: 0.5f, lockedDelay: 0.8f)
{
    static readonly sPlace s_Place = new(618, new(-22, 0), new(533, 226), new(890, 93), TutorialBubble.LONG, TutorialBubble.LONG);

    public static MainMenuBigMentor New(SceneObject parent) => New<MainMenuBigMentor>("BigMentor", "mentor", parent, s_Place);
}
