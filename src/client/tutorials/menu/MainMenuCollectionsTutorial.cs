using Quillmark.Engine;

/// <summary>What the tutorials do with the deck page's list.</summary>
public sealed class MainMenuCollectionsTutorial : Component
{
    /// <summary>The list jumps to its end and glides back after this time.</summary>
    public static void PlayMoveDownUp(float afterTime, Action? onComplate) { }

    /// <summary>While on, a tap beside the card's popup does not close it.</summary>
    public static void TutorialLockInput(bool isEnable) { }
}
