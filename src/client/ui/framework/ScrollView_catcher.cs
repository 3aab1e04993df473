/// <summary>Lets the player drag the scroll view or list on the same object only with a vertical gesture that begins over it.</summary>
public sealed class ScrollView_catcher : ScrollCatcher
{
    ScrollArea? m_ScrollRect;

    protected override void Awake_w()
    {
        m_ScrollRect = Get<ScrollArea>();
    }

    protected override void OnDisableScroll()
    {
        if (m_ScrollRect is not null)
            m_ScrollRect.DragEnabled = false;
    }

    protected override bool OnVerticalScroll()
    {
        foreach (var hit in Pointer.ElementsNow())
        {
            if (hit.Get<ScrollView_catcher>() != this)
                continue;
            if (m_ScrollRect is not null)
                m_ScrollRect.DragEnabled = true;
            return true;
        }
        return false;
    }
}
