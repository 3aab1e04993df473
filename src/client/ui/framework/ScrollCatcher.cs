/// <summary>
/// Base class of components that own a scrollable element. At each scroll gesture, all these components are asked whether the
/// gesture belongs to their element, even disabled components.
/// </summary>
public abstract class ScrollCatcher : Component
{
    static readonly List<ScrollCatcher> m_Catchers = [];

    /// <summary>Offers the gesture to all catchers, even after one has claimed it. Returns true if at least one has claimed it.</summary>
    public static bool SendHorizontalScroll() => m_Catchers.ToArray().Count(static c => c.OnHorizontalScroll()) > 0;
    public static bool SendVerticalScroll() => m_Catchers.ToArray().Count(static c => c.OnVerticalScroll()) > 0;
    public static void SendDisableScroll() => Array.ForEach(m_Catchers.ToArray(), static c => c.OnDisableScroll());
    public static void MouseUpWithoutScroll() => Array.ForEach(m_Catchers.ToArray(), static c => c.OnMouseUpWihoutScroll());

    protected virtual void Awake_w() { }
    protected virtual bool OnHorizontalScroll() => false;
    protected virtual bool OnVerticalScroll() => false;

    /// <summary>Called when a press begins. The element must not follow the pointer until its catcher has claimed a gesture.</summary>
    protected virtual void OnDisableScroll() { }

    protected virtual void OnMouseUpWihoutScroll() { }

    protected sealed override void OnCreated()
    {
        m_Catchers.Add(this);
        Awake_w();
    }

    protected override void OnDestroyed() => m_Catchers.Remove(this);
}
