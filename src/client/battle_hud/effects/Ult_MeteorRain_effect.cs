using System.Collections;
using System.Numerics;

/// <summary>Visual effect of the ultimate "heaven's wrath", despite the class's name: lightning that strikes from the sky, and its smoke.</summary>
public sealed class Ult_MeteorRain_effect : Component
{
    const int BOLTS_IN_STORM = 14;
    const float REMOVAL_DELAY = 4;

    public ParticleEffect m_P1 = null!;
    public ParticleEffect m_P2 = null!;

    /// <param name="flyTime">Seconds until the lightning strikes.</param>
    public static void Create(Vector2 goalPos, float flyTime)
    {
        if (Templates.Copy<Ult_MeteorRain_effect>("Ult_MeteorRain_effect") is not { } bolt)
            return;
        bolt.Object.Position = new(goalPos, 0);
        bolt.Run(bolt.Strike(flyTime));
    }

    /// <summary>Lets lightning strike many times, at random positions within a rectangle.</summary>
    public static void Create(Vector2 leftUpPos, Vector2 rightBottomPos, float flyTime)
    {
        for (var i = 0; i < BOLTS_IN_STORM; i++)
            Create(new(EngineRandom.Between(leftUpPos.X, rightBottomPos.X), EngineRandom.Between(rightBottomPos.Y, leftUpPos.Y)), flyTime * EngineRandom.Between(1, 1.5f));
    }

    IEnumerator Strike(float flyTime)
    {
        yield return Wait.Seconds(flyTime);
        m_P1.Object.Active = m_P2.Object.Active = true;
        yield return Wait.Seconds(REMOVAL_DELAY);
        Object.Destroy();
    }

    [Template("Ult_MeteorRain_effect")]
    static SceneObject Layout()
    {
        var root = new SceneObject("Ult_MeteorRain_effect");
        var smoke = ParticleEffect.New("Smoke", FxLooks.Puff(Tint.Lightning, 5, 90), root);
        var bolt = ParticleEffect.New("Bolt", FxLooks.SkyBolt(Tint.Lightning), root);
        bolt.Object.Active = smoke.Object.Active = false;
        root.Add<Ult_MeteorRain_effect>(self => (self.m_P1, self.m_P2) = (bolt, smoke));
        return root;
    }
}
