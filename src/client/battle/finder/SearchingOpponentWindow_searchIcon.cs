/// <summary>Keeps the magnifying glass upright while its parent rotates.</summary>
public sealed class SearchingOpponentWindow_searchIcon : Component
{
    protected override void OnLateFrame() => Object.LocalRotation = -Object.Parent!.LocalRotation;
}
