partial class PlayerProfileWindow_inbox_rejectedJoinToClan
{
    [Template("PlayerProfileWindow_inbox_rejectedJoinToClan")]
    static SceneObject Layout()
    {
        var view = NewSmall<PlayerProfileWindow_inbox_rejectedJoinToClan>("cross");
        view.m_Text = view.Line("Text", TEXT_SIZE, TEXT_LEFT, -122);
        // The separate label with the member's name is hidden, because the text already contains this name.
        view.m_ClanMemberName = view.Line("Sender", TEXT_SIZE, TEXT_LEFT, -122);
        view.m_ClanMemberName.Object.Active = false;
        return view.Object;
    }
}
