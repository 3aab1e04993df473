partial class ClanInfoWindow_chest
{
    const float LIST_TOP = 796;
    const float TEXT_LEFT = 394;

    public static ClanInfoWindow_chest New(SceneObject data)
    {
        var root = UiRect.Fill("ChestTab", data);
        var glow = UiParts.Drawing("Glow", "fx_glow", root, 460).At(182, -628, 0, 1);
        glow.Colour = Colour.Hex("#C9B8FF70");
        return root.Add<ClanInfoWindow_chest>(c =>
        {
            c.m_ChestImg = ClosedChest.New("Chest", root, 300, eChest.KING).At(182, -628, 0, 1);
            c.m_ChestsCount = UiParts.Text("Chests", root, 60, 220).At(182, -738, 0, 1).Golden();

            var time = UiRect.New("Time", 0, 70, root);
            time.Rect!.At(0, -522, 0, 1).Across(TEXT_LEFT, 60);
            LayoutGroup.Row(time, 20, static g => g.Alignment = new(0, 0.5f));
            var caption = NewText(time, "Caption", 42);
            caption.Colour = Colour.Hex("#C9D6FF");
            c.m_TimeCaption = caption.Object.Add<LanguageStr>();
            UiParts.Drawing("Icon", "timer", time, 66);
            c.m_Timer = NewText(time, "Value", 48);

            var bar = UiParts.Drawing("Bar", "progress_back", root, 0, 80).At(0, -616, 0, 1).Across(TEXT_LEFT + 10, 40);
            c.m_SkullsFill = UiParts.Drawing("Fill", "progress_fill_gold", bar.Object, 0, 0);
            c.m_SkullsFill.Rect!.Stretch(11);
            UiParts.Drawing("Skull", "icon_skull", bar.Object, 108).At(16, 2, 0);
            c.m_Skulls = UiParts.Text("Count", bar.Object, 46, 420).At(20, 2);
            c.m_TotalSkulls = UiParts.Text("Total", root, 42, 0, align: TextAlign.Left).At(0, -712, 0, 1).Across(TEXT_LEFT, 60);
            c.m_Members = ClanInfoWindow_info.NewList(root, LIST_TOP, ClanINfoWindow_chest_member.New);
        });

        static Label NewText(SceneObject row, string name, float size)
        {
            var text = UiParts.Text(name, row, size, 0);
            text.SmallestSize = 0;
            text.Object.Add<FitContent>();
            return text;
        }
    }
}
