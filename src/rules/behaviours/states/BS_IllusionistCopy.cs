namespace GameModel;

/// <summary>Marks the card as an illusionist's copy, so that clients can show this. Has no effect on the rules.</summary>
public sealed class BS_IllusionistCopy : Bloodsucker
{
    public void Init() { }
}
