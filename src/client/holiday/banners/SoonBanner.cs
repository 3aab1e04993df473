using HolidayEvents;

/// <summary>No event runs, and this one is the next.</summary>
public sealed class SoonBanner : HolidayBanner
{
    /// <summary>Before the time, where there is room for it.</summary>
    public Label? m_NextInText;

    public override bool pr_IsCanShow => Current is { pr_EventType: eHolidayEvents.EMPTY } current && current.To<IEmptyEvent>()?.pr_NextEvent == m_Kind;

    protected override void Show_w()
    {
        base.Show_w();
        Assert.Check(Current?.To<IEmptyEvent>() is not null, $"{Object.Name}.Show_w");
        // The same words stand before the time of the next free chest, with a colon.
        if (m_NextInText is not null)
            m_NextInText.Text = StringManager.GetInst().GetString("MM_FREE_CHEST_NEXT_IN").Replace(":", "");
    }

    public static SoonBanner New(HolidayLook look, SceneObject parent)
    {
        var self = New(look.Name, look.Kind, look.Scene, parent);
        UiParts.Drawing("Glow", "fx_glow", self.Object, 620).At(0, 60).Colour = Colour.Hex("#FFE27A80");
        UiParts.Drawing("Item", look.Item, self.Object, 416).At(0, 60).Object.Add<Lively>(static l => (l.m_Life, l.m_Strength, l.m_Period) = (Lively.eLife.FLOAT, 13, 3.4f));
        return self;
    }

    /// <summary>With a ring of all the stones.</summary>
    public static SoonBanner NewStones(SceneObject parent)
    {
        var self = New(MagicStones.NAME, eHolidayEvents.MAGIC_STONES, MagicStones.SCENE, parent);
        UiParts.Drawing("Glow", "fx_glow", self.Object, 760).At(0, 100).Colour = Colour.Hex("#C9A0FF90");
        for (var i = 0; i < MagicStoneLook.All.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / MagicStoneLook.All.Length);
            UiParts.Drawing($"Stone{i}", MagicStoneLook.All[i].Stone, self.Object, 150).At(210 * sin, 100 + 210 * cos)
                .Object.Add<Lively>(static l => (l.m_Life, l.m_Strength, l.m_Period) = (Lively.eLife.FLOAT, 8, 3.4f));
        }
        var time = self.m_TimeText!.Object.Parent!;
        self.m_NextInText = UiParts.Text("NextIn", time.Parent!, 46, 900).At(0, 76);
        self.m_NextInText.Colour = Colour.Hex("#C9D6FF");
        time.Rect!.AnchoredPosition = new(0, -30);
        return self;
    }

    static SoonBanner New(string name, eHolidayEvents kind, string scene, SceneObject parent)
    {
        var self = NewFrame<SoonBanner>(name + "Soon", kind, scene, parent, null);
        self.Object.Find("Scene")!.Get<Image>()!.Colour = Colour.Hex("#9C96CC");
        self.m_TimeText = UiParts.IconText("StartIn", NewFoot(self), "timer", 176, 106, gap: 24);
        return self;
    }
}
