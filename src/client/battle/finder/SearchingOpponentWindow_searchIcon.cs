/// <summary>Stays upright, however its parent turns.</summary>
public sealed class SearchingOpponentWindow_searchIcon : Component
{
    protected override void OnLateFrame() => Object.LocalTurn = -Object.Parent!.LocalTurn;
}
