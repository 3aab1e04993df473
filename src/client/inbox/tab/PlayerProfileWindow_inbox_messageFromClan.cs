using Clans;

/// <summary>Inbox entry with a message from the clan's leader to the members.</summary>
public sealed partial class PlayerProfileWindow_inbox_messageFromClan : PlayerProfileWindow_inbox_clanView
{
    const int DEFAULT_SIZE = 72;
    const float HEIGHT = 171.98f;

    public Label m_Caption = null!;
    public Label m_Text = null!;
    public SceneObject m_LeftTopMarker = null!;
    public SceneObject m_RightBottomMarker = null!;

    int m_OldSize = DEFAULT_SIZE;

    public IPlayerProfileWindow_inbox CloneMe(SceneObject parent, string clanName, ClanIcon clanIcon, string memberName, string caption, string text, DateTime time)
    {
        var view = this.Copy(parent);
        (view.m_Caption.Text, view.m_Text.Text) = (caption, text);
        view.Init(clanName, clanIcon, memberName, time);
        view.Rect!.LayOutNow();
        view.UpdateHeight();
        return view;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        UpdateHeight();
    }

    void UpdateHeight()
    {
        var size = Math.Max(DEFAULT_SIZE, SpanOf(m_LeftTopMarker, m_RightBottomMarker));
        if (size == m_OldSize)
            return;
        m_OldSize = size;
        Rect!.Height = size - DEFAULT_SIZE + HEIGHT;
    }
}
