using Quillmark.Engine;

partial class InboxMessageWindow
{
    [Template("InboxMessageWindow")]
    static SceneObject Layout()
    {
        var root = Window.New("InboxMessageWindow", 1080, 1500);
        var window = root.Add<InboxMessageWindow>();
        var substrate = UiRect.New("Substrate", 6000, 6000, root);
        substrate.Add<TouchArea>();
        substrate.Add<SubstrateButton>(b => (b.m_OnClick, b.m_IsUseWindowExitHandler) = (window.OnCloseClick, false));
        root.Add<WindowExitHandler>(h => h.m_OnClose = window.OnCloseClick);
        window.m_Container = UiRect.New("Container", 0, 0, root);
        return root;
    }
}
