using System.Numerics;

namespace Quillmark.Engine;

/// <summary>Keeps its object, whatever it shows, at the place of an animated part.</summary>
public sealed class PartFollower : Component, IAnimated
{
    string m_Part = "";
    SceneObject? m_Target;

    public KeyframePlayer? Player { get; set; }

    public string Part
    {
        get => m_Part;
        set
        {
            m_Part = value;
            m_Target = null;
        }
    }

    /// <summary>In the part's own space.</summary>
    public Vector2 Offset { get; set; }
    public bool FollowsTurn { get; set; }

    protected internal override void OnCreated() => Animations.Add(this, Animations.Turn.Followers);
    protected internal override void OnEnabled() => Follow();
    void IAnimated.Animate(float frameTime) => Follow();

    void Follow()
    {
        m_Target = m_Target.OrNone() ?? Player.OrNone()?.FindPart(m_Part);
        if (m_Target is null)
            return;
        var at = m_Target.ToWorld(Offset);
        Object.Position = new(at.X, at.Y, Object.Position.Z);
        if (FollowsTurn)
            Object.Turn = m_Target.Turn;
    }
}
