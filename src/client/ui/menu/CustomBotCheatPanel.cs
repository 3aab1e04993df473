/// <summary>Holds the developers' choice of bots, out of the players' sight.</summary>
public sealed class CustomBotCheatPanel : Component
{
    public SceneObject m_Internal = null!;

    protected override void OnCreated()
    {
        m_Internal!.Active = false;
    }
}
