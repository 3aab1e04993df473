namespace Quillmark.Engine;

/// <summary>What views and lists share: a long content behind a window that is dragged, flung and wheeled.</summary>
public abstract class ScrollArea : Component, IDrag, IWheel
{
    enum Act { Start, Drag, End }

    // Feel: how much speed is left after a second, how fast an end springs back, how far one step of the wheel goes.
    const float SpeedLeft = 0.135f;
    const float SpringBack = 12;
    const float Stretch = 0.55f;
    const float WheelStep = 160;
    const float WheelSpeed = 18;
    const float StillSpeed = 4;

    /// <summary>A press on what glides faster than this only stops it.</summary>
    const float GlideSpeed = 300;

    const int MostRounds = 4;

    readonly List<(Act Act, float At)> m_Queue = [];
    float m_Offset;
    float m_ShownOffset = float.NaN;
    float m_ToldOffset;
    float m_Grabbed;
    float m_GrabbedAt;
    float m_LastOffset;
    float m_WheelLeft;
    bool m_IsDragged;
    bool m_DragEnabled = true;

    /// <summary>Raised in every frame in which the content has moved.</summary>
    public event Action? Moved;

    /// <summary>Distance from the content's start to the window's, 0 at the top.</summary>
    public float Offset
    {
        get => m_Offset;
        set
        {
            m_Offset = Math.Clamp(value, 0, Longest);
            m_WheelLeft = 0;
            if (m_IsDragged)
                m_Grabbed += m_Offset - m_LastOffset;
            m_LastOffset = m_Offset;
        }
    }

    /// <summary>1 at the top, 0 at the bottom; 1 when nothing can scroll.</summary>
    public float Position
    {
        get => Longest <= 0 ? 1 : 1 - Math.Clamp(m_Offset / Longest, 0, 1);
        set => Offset = (1 - value) * Longest;
    }

    /// <summary>Of the offset, in units a second.</summary>
    public float Velocity { get; set; }

    public bool IsDragged => m_IsDragged;

    /// <summary>
    /// While off, the pointer's events are kept; switched on in the middle of a drag, the area takes the drag over.
    /// The wheel works all the same: on a desktop a list that ignores it would seem dead.
    /// </summary>
    public bool DragEnabled
    {
        get => m_DragEnabled;
        set
        {
            if (m_DragEnabled == value)
                return;
            m_DragEnabled = value;
            if (!value)
            {
                m_IsDragged = false;
                return;
            }
            foreach (var (act, at) in m_Queue)
                Do(act, at);
            m_Queue.Clear();
        }
    }

    protected abstract float ContentLength { get; }
    protected virtual float ViewLength => Rect?.Height ?? 0;

    /// <summary>Has what reaches out at the top up to there whole at once. Who goes when the content moves may stay.</summary>
    /// <param name="top">In the world.</param>
    public void BringIn(float top)
    {
        var over = top - Rect!.ToWorld(new(0, Rect.Area.Top)).Y;
        if (over <= 0)
            return;
        Offset -= over;
        m_ShownOffset = m_ToldOffset = m_Offset;
        Show(m_Offset);
    }

    /// <summary>Moves what is shown. Called late in the frame, after every change.</summary>
    protected abstract void Show(float offset);

    float Longest => MathF.Max(0, ContentLength - ViewLength);

    /// <summary>After a change of the content: what now lies beyond its end comes back at once.</summary>
    protected void KeepInside()
    {
        if (!m_IsDragged)
            m_LastOffset = m_Offset = Math.Clamp(m_Offset, 0, Longest);
        ShowAgain();
    }

    /// <summary>Has the content shown anew in this frame though it has not moved.</summary>
    protected void ShowAgain() => m_ShownOffset = float.NaN;

    void IDrag.OnDragPossible(PointerEvent? e)
    {
        // What was kept of an earlier gesture would make the content jump.
        m_Queue.Clear();
        if (e is null)
            return;
        e.IsUsedUp = MathF.Abs(Velocity) > GlideSpeed;
        Velocity = m_WheelLeft = 0;
    }

    void IDrag.OnDragStart(PointerEvent? e) => Take(Act.Start, e);
    void IDrag.OnDrag(PointerEvent? e) => Take(Act.Drag, e);
    void IDrag.OnDragEnd(PointerEvent? e) => Take(Act.End, e);
    void IWheel.OnWheel(PointerEvent? e, float steps) => m_WheelLeft -= steps * WheelStep;

    void Take(Act act, PointerEvent? e)
    {
        if (e is null)
            return;
        // The movement that begins a drag is part of it: in a long frame it may be all of it.
        var at = Object.ToLocal(act == Act.Start ? e.WorldBefore : e.World).Y;
        if (m_DragEnabled)
            Do(act, at);
        else
            m_Queue.Add((act, at));
    }

    void Do(Act act, float at)
    {
        switch (act)
        {
            case Act.Start:
                m_IsDragged = true;
                m_Grabbed = m_LastOffset = m_Offset;
                m_GrabbedAt = at;
                break;
            case Act.Drag when m_IsDragged:
                m_Offset = Soften(m_Grabbed + at - m_GrabbedAt);
                break;
            case Act.End:
                if (m_IsDragged && m_Offset != m_LastOffset && Clock.UnscaledFrameTime > 0)
                    TakeSpeed(Clock.UnscaledFrameTime);
                m_IsDragged = false;
                break;
        }
    }

    /// <summary>Beyond an end the content follows the pointer less and less.</summary>
    float Soften(float offset)
    {
        var inside = Math.Clamp(offset, 0, Longest);
        var over = MathF.Abs(offset - inside);
        var view = MathF.Max(1, ViewLength);
        return inside + MathF.Sign(offset - inside) * (1 - 1 / (over * Stretch / view + 1)) * view;
    }

    protected internal override void OnLateFrame()
    {
        var time = MathF.Min(Clock.UnscaledFrameTime, 1 / 3f);
        if (time > 0)
            Move(time);
        // Binding a view may change sizes, and then all has to be placed again.
        for (var round = 0; m_ShownOffset != m_Offset && round < MostRounds; round++)
        {
            m_ShownOffset = m_Offset;
            Show(m_Offset);
        }
        if (m_ToldOffset == m_Offset)
            return;
        m_ToldOffset = m_Offset;
        if (Moved is { } handlers)
            Guard.Call(handlers);
    }

    void TakeSpeed(float time)
    {
        var speed = (m_Offset - m_LastOffset) / time;
        Velocity += (speed - Velocity) * MathF.Min(1, time * 15);
        m_LastOffset = m_Offset;
    }

    void Move(float time)
    {
        if (m_IsDragged)
        {
            TakeSpeed(time);
            return;
        }
        if (m_WheelLeft != 0)
        {
            Velocity = 0;
            var step = MathF.Abs(m_WheelLeft) < 1 ? m_WheelLeft : m_WheelLeft * (1 - MathF.Exp(-WheelSpeed * time));
            m_WheelLeft -= step;
            m_Offset = Math.Clamp(m_Offset + step, 0, Longest);
        }
        m_Offset += Velocity * time;
        Velocity = MathF.Abs(Velocity) < StillSpeed ? 0 : Velocity * MathF.Pow(SpeedLeft, time);
        var inside = Math.Clamp(m_Offset, 0, Longest);
        if (m_Offset == inside)
            return;
        Velocity *= MathF.Exp(-2 * SpringBack * time);
        var over = (m_Offset - inside) * MathF.Exp(-SpringBack * time);
        m_Offset = MathF.Abs(over) < 0.5f ? inside : inside + over;
    }
}
