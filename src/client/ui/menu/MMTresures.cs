using System.Numerics;

/// <summary>Button that opens the window with the chests won in battles.</summary>
public sealed class MMTresures : Component
{
    static MMTresures? m_Inst;

    public static bool TryToGetPosition(out Vector2 pos)
    {
        pos = m_Inst?.Object.World.Translation ?? default;
        return m_Inst is not null;
    }

    public void OnClickMe() => TreasuresWindow.CreateWindow();

    protected override void OnCreated() => m_Inst = this;

    protected override void OnDestroyed()
    {
        Assert.Check(m_Inst == this, "");
        m_Inst = null;
    }
}
