using Quillmark.Engine;

/// <summary>Says what a tutorial's battle has to tell.</summary>
public sealed class BigMentor : Component
{
    /// <summary>Stands at the lower left of its parent, hidden until he speaks.</summary>
    /// <param name="drawing">Who speaks.</param>
    public static BigMentor New(string name, string drawing, SceneObject parent, bool isSmall = false) => new SceneObject(name, parent).Add<BigMentor>();

    /// <summary>Another drawing from now on.</summary>
    public void SetFace(string drawing) { }

    /// <param name="onShowPart">Told the text id of each part.</param>
    /// <param name="onComplete">True lets the mentor go.</param>
    public void Show(bool lockInput, BigMentorDlgPart[] parts, Action<string>? onShowPart, Func<bool>? onComplete) { }

    public void TryToShowNextBubble() { }
    public void Hide() { }
    public void ForcedShowShadow(bool isShow) { }
}
