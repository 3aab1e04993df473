partial class QuestScene
{
    const float WIDTH = 1114;
    const float HEIGHT = 1811;

    /// <summary>How far the window is moved down, so that it doesn't cover the menu's counters for gold and gems.</summary>
    const float DOWN = 93;

    [Template("QuestScene")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<QuestScene>(WIDTH, HEIGHT, "MM_QUESTS", static s => s.OnCloseClick);
        var root = self.Object;
        root.Rect!.AnchoredPosition = new(0, -DOWN);

        var stage = UiParts.Drawing("Stage", "quest_stage", root, 1056, 358).At(0, -304, 0.5f, 1).Object;
        var glow = UiParts.Drawing("Glow", "fx_glow", stage, 620).At(206, 20, 0);
        glow.Colour = Colour.Hex("#FFE27AC0");
        self.m_QuestChestImg = ClosedChest.New("Chest", stage, 406).At(204, 44, 0);
        var name = UiParts.Text("Name", stage, 60, 590, "CHEST_NAME_GOLDEN", TextAlign.Left).At(726, -74, 0, 1);
        self.m_QuestChestName = name.Get<LanguageStr>() ?? name.Object.Add<LanguageStr>();
        self.m_ArenaNumText = UiParts.Text("Arena", stage, 42, 590, align: TextAlign.Left).At(726, -136, 0, 1);
        self.m_ArenaNumText.Colour = Colour.Hex("#C9D6FF");
        var progress = UiParts.Drawing("Progress", "bar_back", stage, 560, 86).At(736, 100, 0, 0).Object;
        self.m_ProgressFill = UiParts.Drawing("Fill", "bar_fill_xp", progress, 538, 64);
        self.m_ProgressText = UiParts.Text("Text", progress, 48, 400);
        self.m_ProgressPos = UiParts.Drawing("Point", "icon_quest_point", progress, 134).At(24, 6, 0).Object;
        self.m_QuestChestProgressBack = progress;
        var take = GameButton.New("TakeChest", GameButton.eLook.GOLD, 606, 152, stage, "QUEST_SCENE_OPEN").At(736, 104, 0, 0);
        take.m_OnClick = self.OnTakeQuestChestBtnClick;
        self.m_TakeQuestChestBtn = take.Object;

        var list = ScrollView.New("Quests", 1066, 3 * QuestScene_questsManager.ROW_DISTANCE, root);
        list.Rect!.AnchorAt(0.5f, 1, new(0.5f, 1)).AnchoredPosition = new(0, -502);
        LayoutGroup.Column(list.Content.Object, QuestScene_questsManager.ROW_DISTANCE - QuestScene_quest.HEIGHT);
        list.Content.Object.Add<FitContent>(static f => f.FitsWidth = false);
        QuestScene_freeChests.New(root).At(0, 240, 0.5f, 0);
        self.m_Quests = root.Add<QuestScene_questsManager>(q => q.m_ScrollViewContent = list.Content.Object);
        return root;
    }
}
