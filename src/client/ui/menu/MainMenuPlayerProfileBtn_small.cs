/// <summary>Opens the player's own profile.</summary>
public sealed class MainMenuPlayerProfileBtn_small : Component
{
    public void OnClickMe() => _ = new PlayerProfileWindow_behaviourPlayer(false);
}
