partial class PlayerProfileWindow_inbox_KickedFromClan
{
    [Template("PlayerProfileWindow_inbox_KickedFromClan")]
    static SceneObject Layout()
    {
        var view = NewSmall<PlayerProfileWindow_inbox_KickedFromClan>("arrow_right");
        (_, view.m_ClanMemberName) = view.Sender(view.m_Body, TEXT_LEFT, -122, TEXT_SIZE, "PPW_KICKED");
        return view.Object;
    }
}
