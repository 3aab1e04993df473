/// <summary>Tells newcomers whom to strike.</summary>
public sealed class DestroyEnemyText : Component
{
    public void Show() => Object.Active = true;
    public void Hide() => Object.Active = false;
}
