/// <summary>Holds the developers' choice of bots, out of the players' sight.</summary>
public sealed class CustomBotCheatPanel : Component
{
    public SceneObject m_Internal = null!;

    protected override void OnCreated()
    {
        Assert.Check(m_Internal is not null, "");
        m_Internal!.Active = false;
    }
}
