namespace GameModel;

/// <summary>Tells observers that the card is a copy; it has no rule.</summary>
public sealed class BS_IllusionistCopy : Bloodsucker
{
    public void Init() { }
}
