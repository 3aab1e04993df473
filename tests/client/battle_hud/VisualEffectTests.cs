using System.Numerics;

namespace Quillmark.Tests.Client.BattleHud;

public sealed class VisualEffectTests : IDisposable
{
    readonly HeadlessHost m_Host = new();
    readonly AssertCapture m_Asserts = Assert.Capture();
    readonly FxFactory m_Factory;
    readonly SceneObject m_Card = new("Card") { LocalPosition = new(220, 0, 0) };
    readonly int m_Roots;

    public VisualEffectTests()
    {
        Templates.AddFrom(typeof(FxFactory).Assembly);
        m_Factory = new SceneObject("Effects").Add<FxFactory>();
        m_Host.Run();
        m_Roots = Scenes.Active.Roots.Count;
    }

    public void Dispose()
    {
        m_Host.Dispose();
        m_Asserts.Dispose();
        Expect.Empty(m_Asserts);
    }

    void Run(double seconds) => m_Host.Run((int)Math.Round(seconds * 60));
    IEnumerable<SceneObject> Playing => Scenes.Active.Roots.Skip(m_Roots).Concat(m_Card.Children);

    [Fact]
    public void EveryVisualEffectShowsParticlesAndRemovesItself()
    {
        foreach (var operation in typeof(IFxFactory).GetMethods())
        {
            var place = 0;
            object?[] arguments = [.. operation.GetParameters().Select(p => p.ParameterType == typeof(Vector3) ? new Vector3(220 * place++, 0, 0)
                : p.ParameterType == typeof(Vector2) ? Vector2.UnitY : p.ParameterType == typeof(bool) ? true : (object)m_Card)];
            var copy = operation.Invoke(m_Factory, arguments);
            Run(0.05);
            Expect.True(Playing.Single().GetAllBelow<ParticleEffect>().Any(static e => e.IsAlive), operation.Name);
            if (copy is ConcreteFxLooped looped)
            {
                Run(12);
                Expect.Single(Playing);
                looped.StopAndDestroy();
            }
            Run(10.1);
            Expect.True(!Playing.Any(), operation.Name);
        }
    }

    [Theory]
    [InlineData(1, 0, -90)]
    [InlineData(0, 1, 0)]
    [InlineData(0, -1, 180)]
    [InlineData(-1, 0, 90)]
    public void ArchersArrowPointsInItsDirectionAndDisappearsWhenStopped(float x, float y, float turn)
    {
        var shot = m_Factory.PlayFxArcherAttack(new(10, 20, 0), new(x, y));
        Expect.Equal(turn, Playing.Single().Rotation, 0.01f);
        Run(1);
        Expect.Single(Playing);
        shot.StopImmediatelly();
        Run(0.06);
        Expect.Empty(Playing);
    }

    [Fact]
    public void StolenManaFliesToItsTargetAndDisappears()
    {
        m_Factory.PlayFxThiefTakeMana(Vector3.Zero, new(387, -758, 0));
        Run(1.5);
        var loot = Playing.Single().Children[1];
        Expect.InRange(loot.Position.X, 150, 250);
        Run(0.6);
        Expect.Equal((387, -758), ((int)MathF.Round(loot.Position.X), (int)MathF.Round(loot.Position.Y)));
        Run(4.8);
        Expect.Single(Playing);
        Run(0.3);
        Expect.Empty(Playing);
    }

    [Fact]
    public void HealthNumberRisesAndDisappearsAfterTwoSeconds()
    {
        var field = new SceneObject("Numbers", m_Card);
        var number = Templates.Original<FlyScore>("FlyScore")!;
        foreach (var (score, text) in new[] { (5, "+5"), (0, "0"), (-3, "-3") })
        {
            number.Play(field, new(10, 20, 0), score, FlyBase.eColor.HEALTH);
            Expect.Equal(text, field.Children[^1].GetBelow<Label>()!.Text);
        }
        Run(1.5);
        Expect.InRange(field.Children[0].Position.Y, 72, 77);
        Run(0.55);
        Expect.Empty(field.Children);
    }

    [Fact]
    public void SpriteAnimationCallsEachCompletionCallbackOnce()
    {
        var ends = 0;
        var frames = Enumerable.Range(0, 10).Select(static i => SpriteLibrary.Find("Smile" + i)).ToArray();
        var sequence = m_Card.Add<SpriteRenderer>().Object.Add<SpriteSequenceAnimation>(s => (s.m_Sprites, s.m_IsLoop, s.m_IsHideInLastFrame) = (frames, false, true));
        sequence.Play(() => ends++);
        sequence.Play(() => ends++);
        Run(0.22);
        Expect.Equal((frames[3], 0), (sequence.m_Renderer.Sprite, ends));
        Run(0.5);
        Expect.Equal((frames[9], 2, 0f), (sequence.m_Renderer.Sprite, ends, sequence.m_Renderer.Alpha));
        sequence.Play(() => ends++);
        Expect.Equal((frames[0], 1f), (sequence.m_Renderer.Sprite, sequence.m_Renderer.Alpha));
        sequence.Stop();
        Run(1);
        Expect.Equal(2, ends);
    }
}
