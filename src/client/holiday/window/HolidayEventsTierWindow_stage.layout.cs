partial class HolidayEventsTierWindow_stage
{
    const float WIDTH = 1050;
    const float HEIGHT = 269;
    const float ROW_DISTANCE = 294;
    const float FIRST_Y = -650;
    const float CHEST_Y = -1580;

    public static HolidayEventsTierWindow_stage New(int index, HolidayLook look, SceneObject parent)
    {
        var root = UiRect.New($"Stage{index}", WIDTH, index < CHEST_STAGE ? HEIGHT : 350, parent).Rect!
            .At(0, index < CHEST_STAGE ? FIRST_Y - index * ROW_DISTANCE : CHEST_Y, 0.5f, 1).Object;
        var group = root.Add<OpacityGroup>();
        var (goal, canTake, taken) = (UiRect.Fill("Goal", root), UiRect.Fill("CanTake", root), UiRect.Fill("Taken", root));
        var self = root.Add<HolidayEventsTierWindow_stage>(s =>
            (s.m_StageIndex, s.m_GoalBack, s.m_CanTakeBack, s.m_TakedBack, s.m_Group) = (index, goal, canTake, taken, group));
        if (index < CHEST_STAGE)
            FillGold(self);
        else
            FillChest(self, look);
        return self;
    }

    static void FillGold(HolidayEventsTierWindow_stage self)
    {
        var pack = $"GoldPack{self.m_StageIndex + 1}";
        UiParts.Drawing("Row", "row", self.m_GoalBack, WIDTH, HEIGHT);
        UiParts.Drawing("Pack", pack, self.m_GoalBack, 250).At(154, 4, 0);
        UiParts.Drawing("Gold", "icon_gold", self.m_GoalBack, 86).At(300, 0);
        var goalGold = PackParts.Golden(UiParts.Text("Count", self.m_GoalBack, 58, 150, align: TextAlign.Left)).At(430, 0);

        UiParts.Drawing("Glow", "fx_glow", self.m_CanTakeBack, WIDTH * 1.25f, HEIGHT * 1.7f).Colour = Colour.Hex("#FFE27A90");
        UiParts.Drawing("Row", "row_own", self.m_CanTakeBack, WIDTH, HEIGHT);
        UiParts.Drawing("Pack", pack, self.m_CanTakeBack, 250).At(154, 4, 0);
        var take = GameButton.New("Take", GameButton.eLook.GREEN, 330, 179, self.m_CanTakeBack, icon: "icon_gold").At(334, 0);
        take.m_OnClick = self.OnClickTake;

        UiParts.Drawing("Row", "row", self.m_TakedBack, WIDTH, HEIGHT);
        UiParts.Drawing("Pack", pack, self.m_TakedBack, 250).At(154, 4, 0).IsGrey = true;
        UiParts.Drawing("Tick", "tick", self.m_TakedBack, 136).At(390, 0);

        self.m_GoldCount = [goalGold, take.Text()];
        self.m_Text = UiParts.Text("Text", self.Object, 45, 390, align: TextAlign.Left).At(-28, 0);
        (self.m_Text.Wraps, self.m_Text.Rect!.Height) = (true, 160);
    }

    static void FillChest(HolidayEventsTierWindow_stage self, HolidayLook look)
    {
        foreach (var back in (SceneObject[])[self.m_GoalBack, self.m_CanTakeBack, self.m_TakedBack])
        {
            var stage = UiParts.Drawing("Stage", "quest_stage", back, 1056, 350);
            UiParts.Drawing("Glow", "fx_glow", back, 620).At(206, 20, 0).Colour = Colour.Hex("#FFE27AC0");
            var isTaken = back == self.m_TakedBack;
            var chest = UiParts.Drawing("Chest", ClosedChest.GetImageName(look.Chest, isTaken), back, 390).At(204, 44, 0);
            stage.IsGrey = chest.IsGrey = isTaken;
        }
        self.m_Text = UiParts.Text("Text", self.Object, 52, 560);
        UiParts.Drawing("Tick", "tick", self.m_TakedBack, 136).At(212, -70);
        GameButton.New("TakeChest", GameButton.eLook.GREEN, 480, 154, self.m_CanTakeBack, "QUEST_SCENE_OPEN").At(212, -76).m_OnClick = self.OnClickTake;
    }
}
