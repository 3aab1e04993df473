/// <summary>Panel in which developers choose how bots play. It is always hidden.</summary>
public sealed class CustomBotCheatPanel : Component
{
    public SceneObject m_Internal = null!;

    protected override void OnCreated()
    {
        m_Internal!.Active = false;
    }
}
