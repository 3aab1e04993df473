using System.Collections;
using System.Numerics;
using Quillmark.Engine;
using ZORIZ;
using static ZORIZ.Interpolations.eInterpolation;

/// <summary>A meteor that falls from the upper right.</summary>
public sealed class Ult_MeteorRain_effect : Component
{
    const int MeteorsInRain = 14;
    const float RestTime = 4;

    static readonly Vector3 s_Height = new(1000, 1000, 0);

    public ParticleEffect m_P1 = null!;
    public ParticleEffect m_P2 = null!;

    public static void Create(Vector2 goalPos, float flyTime) => Create(flyTime, () => goalPos);

    public static void Create(Vector2 leftUpPos, Vector2 rightBottomPos, float flyTime)
    {
        for (var i = 0; i < MeteorsInRain; i++)
            Create(flyTime, () => new(EngineRandom.Between(leftUpPos.X, rightBottomPos.X), EngineRandom.Between(rightBottomPos.Y, leftUpPos.Y)));
    }

    static void Create(float flyTime, Func<Vector2> pickGoal)
    {
        if (Templates.Copy<Ult_MeteorRain_effect>("Ult_MeteorRain_effect") is not { } meteor)
            return;
        var waitingTime = EngineRandom.Between(0, flyTime * 0.5f);
        meteor.Object.Position = new(pickGoal(), 0);
        meteor.Run(meteor.Fall(waitingTime, flyTime));
    }

    protected override void OnCreated()
    {
        Assert.Check(m_P1 is not null, "");
        Assert.Check(m_P2 is not null, "");
    }

    IEnumerator Fall(float waitingTime, float flyTime)
    {
        yield return Wait.Seconds(waitingTime);
        var goal = Object.Position;
        m_P1.Object.Active = true;
        new CoroutineInterpolator(this).Interpolate(goal + s_Height, goal, flyTime, at => m_P1.Object.Position = at, null, INTERPOLATE_TYPE_LINEAR);
        yield return Wait.Seconds(flyTime);
        m_P1.Stop();
        m_P2.Object.Active = true;
        yield return Wait.Seconds(RestTime);
        Object.Destroy();
    }

    [Template("Ult_MeteorRain_effect")]
    static SceneObject Layout()
    {
        var (light, deep) = (Tint.Lightning.Light, Tint.Lightning.Deep);
        var root = new SceneObject("Ult_MeteorRain_effect");
        // The rules take the health before anything could have fallen: a bolt strikes then, and its sparks come after.
        ParticleEffect.New("Bolt", FxLooks.SkyBolt(Tint.Lightning), root);
        var fall = ParticleEffect.New("Fall", ParticleLooks.Trail(light, deep), root);
        var impact = ParticleEffect.New("Impact", ParticleLooks.Smoke(Colour.Hex("#FFE0B0"), Colour.Hex("#6A4A5A")), root);
        fall.Object.Active = impact.Object.Active = false;
        root.Add<Ult_MeteorRain_effect>(self => (self.m_P1, self.m_P2) = (fall, impact));
        return root;
    }
}
