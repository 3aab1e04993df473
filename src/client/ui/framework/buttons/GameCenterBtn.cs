/// <summary>Makes the button beside it a mere picture.</summary>
public sealed class GameCenterBtn : Component
{
    public void OnSelfClick() { }

    protected override void OnCreated() => Get<JXButton>()!.Enabled = false;
}
