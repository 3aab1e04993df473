partial class ClanChat_msg_battleShare
{
    /// <summary>Height of a row whose text has the height <see cref="DEFAULT_TEXT_HEIGHT"/>.</summary>
    const float DEFAULT_ROW_HEIGHT = 431.92f;

    const int DEFAULT_TEXT_HEIGHT = 32;

    const float LINE_HEIGHT = 39;

    [Template("ClanChat_msg_battleShare")]
    static SceneObject Layout()
    {
        var root = UiRect.New("ClanChat_msg_battleShare", 0, DEFAULT_ROW_HEIGHT);
        root.Rect!.Across(20, 20);
        var row = UiParts.Drawing("Row", "row", root, 0, 0);
        row.Rect!.Stretch(0, 11, 0, 11);
        var panel = row.Object;
        UiParts.Drawing("Icon", "share", panel, 84).At(62, -60, 0, 1);
        var name = UiParts.Text("Name", panel, 44, 0, align: TextAlign.Left).At(0, -60, 0, 1).Across(120, 330);
        var text = UiParts.Text("Text", panel, 36, 0, align: TextAlign.Left);
        (text.Wraps, text.VerticalAlign, text.LineSpacing, text.SmallestSize) = (true, VerticalAlign.Top, LINE_HEIGHT / 36, 0);
        text.Rect!.AnchorAt(0, 1).Size = new(1050, LINE_HEIGHT);
        text.Rect.AnchoredPosition = new(32, -112);
        return root.Add<ClanChat_msg_battleShare>(m =>
        {
            (m.m_Internal, m.m_MemberUserName, m.m_MessageText) = (panel, name, text);
            (m.m_Side1, m.m_Side2) = ClanChat_battleSide.NewBoth(panel);
            (m.m_CompleteTime, m.m_CompleteViewsCount) = ClanChat_msg_Battle.AddReplay(panel, m.OnWatchClick, m.OnInfoClick);
            m.m_CompleteTime.At(-173, -60, 1, 1);
        }).Object;
    }
}
