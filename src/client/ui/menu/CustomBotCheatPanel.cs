/// <summary>Panel in which developers could choose how bots play. It is not in use, and therefore always hidden.</summary>
public sealed class CustomBotCheatPanel : Component
{
    public SceneObject m_Internal = null!;

    protected override void OnCreated()
    {
        m_Internal!.Active = false;
    }
}
