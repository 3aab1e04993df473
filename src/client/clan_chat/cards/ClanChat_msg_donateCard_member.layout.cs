partial class ClanChat_msg_donateCard_member
{
    const float HEIGHT = 262;
    const float CARD = 236;

    [Template("ClanChat_msg_donateCard_member")]
    static SceneObject Layout()
    {
        var root = UiRect.New("ClanChat_msg_donateCard_member", 0, HEIGHT);
        root.Rect!.Across(20, 20);
        var panel = UiParts.Drawing("Panel", "row", root, 0, 0);
        panel.Rect!.Stretch(0, 11, 0, 11);
        var inside = panel.Object;
        var face = CardFace.New("Card", inside, CARD).At(128, 4, 0);
        var name = UiParts.Text("Name", inside, 44, 0, align: TextAlign.Left).At(0, 66).Across(268, 130);
        var bar = UiParts.Drawing("Received", "progress_back", inside, 430, 58).At(268 + 215, 1, 0);
        var fill = UiParts.Drawing("Fill", "progress_fill_green", bar.Object, 0, 0);
        fill.Rect!.Stretch(6, 6, 6, 6);
        var received = UiParts.Text("Count", bar.Object, 38, 400).At(0, 2);
        var owned = UiRect.New("Owned", 0, 50, inside);
        owned.Rect!.AnchorAt(0, 0.5f).AnchoredPosition = new(268, -66);
        LayoutGroup.Row(owned);
        owned.Add<FitContent>(static f => f.FitsHeight = false);
        NewPart("Caption", 34, "#C9D6FF", "CCS_YOU_HAVE");
        var (count, needed) = (NewPart("Count", 38, "#FFFFFF"), NewPart("Needed", 34, "#C9D6FF"));
        var info = UiParts.Drawing("Info", "info", inside, 66).At(-68, 68, 1);
        info.CatchesPointer = true;
        var donate = GameButton.New("Donate", GameButton.eLook.GREEN, 326, 122, inside, "CCS_GIVE").At(-186, -40, 1);
        return root.Add<ClanChat_msg_donateCard_member>(d =>
        {
            (d.m_Internal, d.m_CardImg, d.m_MemberName, d.m_CardsReceived, d.m_ProgressFill) = (inside, face, name, received, fill);
            (d.m_YouHaveCardsCount, d.m_YouHaveCardsCount2, d.m_DonateBtn, d.m_InfoBtn) = (count, needed, donate, info.Object);
            donate.m_OnClick = d.OnDonateClick;
            info.Object.Add<JXButton>(b => (b.m_ColliderBorder, b.m_OnClick) = (20, d.OnInfoClick));
        }).Object;

        Label NewPart(string part, float size, string colour, string textId = "")
        {
            var label = UiParts.Text(part, owned, size, 0, textId);
            (label.SmallestSize, label.Colour) = (0, Colour.Hex(colour));
            label.Object.Add<FitContent>();
            return label;
        }
    }
}
