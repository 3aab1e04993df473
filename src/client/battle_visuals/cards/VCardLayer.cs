using Quillmark.Engine;

public sealed class VCardLayer : Component, IVCardLayer
{
    // The shadow that a tutorial lays over the field is at 100.
    const int AboveTutorialShadow = 140;
    const int OnField = 2;

    SortingGroup m_SortingGroup = null!;

    protected override void OnCreated()
    {
        m_SortingGroup = Get<SortingGroup>()!;
        Assert.Check(m_SortingGroup is not null, $"VCardLayer: m_SortingGroup == null {Object.Name}");
    }

    public void BringToTop() => m_SortingGroup.Enabled = true;
    public void BringToBottom() => m_SortingGroup.Enabled = false;

    public void BringToTop_tutorial()
    {
        m_SortingGroup.Order = AboveTutorialShadow;
        BringToTop();
    }

    public void BringToBack_tutorial()
    {
        m_SortingGroup.Order = OnField;
        BringToBottom();
    }
}
