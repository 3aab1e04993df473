using Quillmark.Engine;

partial class OpenChestScene
{
    [Template("OpenChestScene")]
    static SceneObject Layout()
    {
        var root = Window.New("OpenChestScene", 1080, 1920, static w => w.m_WindowAnimation = eWindowAnimatorType.UPGRADE);
        var shade = UiParts.Plain("Shade", "#1A0F3DF2", root, 6000, 6000);
        shade.CatchesPointer = true;
        var rays = UiParts.Drawing("Rays", "TitleRays", root, 2200).At(0, -120);
        rays.Alpha = 0.16f;
        rays.Object.Add<Lively>(static l => (l.m_Life, l.m_Strength) = (Lively.eLife.TURN, 5));
        var chest = OChest.OpenChestContext.New(root);
        var place = UiRect.New("Big", 0, 0, root);
        place.Rect!.AnchoredPosition = new(0, 660);
        var caption = UiParts.Drawing("Caption", "ribbon", root, 760, 160).At(0, 130);
        var group = caption.Object.Add<OpacityGroup>();
        UiParts.Text("Text", caption.Object, 72, 560, "OPEN_CHEST_SCENE_YOU_GOT").At(0, 12);
        var cells = OpenChestScene_smallCells.New(root);
        var self = root.Add<OpenChestScene>(s => (s.m_Chest, s.m_BigPlace, s.m_YouGotText, s.m_SmallCells) = (chest, place, group, cells));
        root.Add<WindowExitHandler>(h => h.m_OnClose = self.OnTap);
        return root;
    }
}
