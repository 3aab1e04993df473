/// <summary>Makes the button on the same object a mere picture: it is drawn, but does not react to clicks.</summary>
public sealed class GameCenterBtn : Component
{
    public void OnSelfClick() { }

    protected override void OnCreated() => Get<JXButton>()!.Enabled = false;
}
