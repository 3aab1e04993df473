/// <summary>Button that scrolls a pager to one of its pages, for developers.</summary>
public sealed class ScrollTestBtn : Component
{
    public HorizontalScreen m_HorizontalScreen = null!;
    public int m_ScrollIndex;

    public void OnClick() => m_HorizontalScreen.ScrollTo(m_ScrollIndex);
}
