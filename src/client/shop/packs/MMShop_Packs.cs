/// <summary>Creates the section with special offers at the top of the shop, and the queen who sells them.</summary>
static class MMShop_Packs
{
    const float CROWN_HEIGHT = 72;
    const float QUEEN_WIDTH = 512;

    public static void New(SceneObject list)
    {
        var packs = UiRect.New("Packs", PackParts.BANNER_WIDTH, 0, list);
        LayoutGroup.Column(packs, 24);
        packs.Add<FitContent>(static f => f.FitsWidth = false);
        var crown = UiRect.New("Crown", PackParts.BANNER_WIDTH, CROWN_HEIGHT - 24, packs);
        // The queen is created first, because the offers refer to her. She is added last, so that she is drawn in front of them.
        var place = UiRect.New("Princess", QUEEN_WIDTH, QUEEN_WIDTH * 320 / 370);
        var princess = place.Add<MMShop_Princess>(p => p.m_Crown = crown);
        QueenBannerAnim.New(place, QUEEN_WIDTH);

        var row = UiRect.New("BattlePack", PackParts.BANNER_WIDTH, PackParts.BANNER_HEIGHT, packs);
        row.Add<MMShop_BattlePack>(p => (p.m_Container, p.m_Princess) = (row, princess));
        var holiday = UiRect.New("HolidayPack", PackParts.BANNER_WIDTH, PackParts.BANNER_HEIGHT, packs);
        holiday.Add<MMShop_HolidayPack>(p => (p.m_Container, p.m_Princess) = (holiday, princess));
        princess.m_Rows = [row, holiday, MMShop_SundayPack.New(packs, princess)];

        place.SetParent(packs, keepWorld: false);
        place.Rect!.AnchorAt(0.5f, 1, new(0.5f, 1)).AnchoredPosition = new(-299, 0);
        place.Rect.IsOutOfLayout = true;
    }
}
