/// <summary>Scrolls a pager to one page.</summary>
public sealed class ScrollTestBtn : Component
{
    public HorizontalScreen m_HorizontalScreen = null!;
    public int m_ScrollIndex;

    public void OnClick() => m_HorizontalScreen.ScrollTo(m_ScrollIndex);
}
