/// <summary>
/// Owns something that scrolls and is asked, for each gesture, whether it is meant. One that is switched off is asked too.
/// </summary>
public abstract class ScrollCatcher : Component
{
    static readonly List<ScrollCatcher> m_Catchers = [];

    /// <summary>Asks all, even after one has claimed the gesture; true when any did.</summary>
    public static bool SendHorizontalScroll() => m_Catchers.ToArray().Count(static c => c.OnHorizontalScroll()) > 0;
    public static bool SendVerticalScroll() => m_Catchers.ToArray().Count(static c => c.OnVerticalScroll()) > 0;
    public static void SendDisableScroll() => Array.ForEach(m_Catchers.ToArray(), static c => c.OnDisableScroll());
    public static void MouseUpWithoutScroll() => Array.ForEach(m_Catchers.ToArray(), static c => c.OnMouseUpWihoutScroll());

    protected virtual void Awake_w() { }
    protected virtual bool OnHorizontalScroll() => false;
    protected virtual bool OnVerticalScroll() => false;

    /// <summary>A press has begun; what scrolls stands still until a gesture is claimed.</summary>
    protected virtual void OnDisableScroll() { }
    protected virtual void OnMouseUpWihoutScroll() { }

    protected sealed override void OnCreated()
    {
        m_Catchers.Add(this);
        Awake_w();
    }

    protected override void OnDestroyed() => m_Catchers.Remove(this);
}
