/// <summary>Shows the program's version on the label beside it.</summary>
public sealed class SettingsVersion : Component
{
    protected override void OnStart() => Get<Label>()!.Text = "v" + Device.ApplicationVersion;
}
