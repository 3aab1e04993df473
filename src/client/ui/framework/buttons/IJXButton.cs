using System.Numerics;

public interface IJXButton
{
    /// <summary>A disabled button is dark, or shows its own sprite for it, and lets nothing through.</summary>
    void SetActive(bool isActive);

    void ChangeSize(Vector2 newSize);

    /// <summary>Goes on where the button stopped that this one takes the place of.</summary>
    void FromAnotherButtonToNormalState(JXButton btn, bool onlyScale);

    /// <summary>Of a click; empty for silence.</summary>
    void SetCustomSound(string soundName);
}
