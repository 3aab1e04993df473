/// <summary>A character who speaks in tutorial battles: the mentor, or one of the player's cards.</summary>
public sealed class BigMentor() : Mentor(maxCantClickTime: 1.5f, lockedDelay: 0.3f)
{
    static readonly sPlace s_Big = new(688, new(-29, 0), new(562, 370), new(890, 93), TutorialBubble.SHORT, TutorialBubble.LONG);

    /// <summary>Place of a speaking card. It is lower than the mentor's, because the images of cards have an empty space at the bottom.</summary>
    static readonly sPlace s_Card = s_Big with { Foot = new(-29, -72) };

    static readonly sPlace s_Small = new(400, new(13, 752), new(408, 826), new(890, 700), TutorialBubble.SMALL, TutorialBubble.SMALL);

    /// <param name="drawing">Name of the character's image.</param>
    public static BigMentor New(string name, string drawing, SceneObject parent, bool isSmall = false) =>
        New<BigMentor>(name, drawing, parent, isSmall ? s_Small : drawing.StartsWith("Card", StringComparison.Ordinal) ? s_Card : s_Big);

    // The input is unlocked before the completion callback is called, because that may start the dialog of another character.
    protected override void OnDialogOver() => Lock(false);
}
