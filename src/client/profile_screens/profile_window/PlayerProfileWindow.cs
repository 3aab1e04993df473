using Quillmark.Engine;

/// <summary>All about one player.</summary>
public sealed partial class PlayerProfileWindow : Component
{
    public static void CreateWindow(IPlayerProfileWindow_handler handler, bool isSeasonShow)
    {
        Dev2DevWriter.Inst?.ProfileTap(handler.pr_IsMyProfile);
        Window.Create<PlayerProfileWindow>(w => w.Init(handler, isSeasonShow), handler.pr_IsMyProfile ? "MyPlayerProfileWindow" : "PlayerProfileWindow");
    }

    void Init(IPlayerProfileWindow_handler handler, bool isSeasonShow) { }
}
