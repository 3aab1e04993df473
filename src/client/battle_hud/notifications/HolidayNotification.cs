using HolidayEvents;
using Quillmark.Engine;
using ZORIZ;
using static ZORIZ.Interpolations.eInterpolation;

/// <summary>Slides in with the event's progress, fills it up and leaves.</summary>
public sealed partial class HolidayNotification : Component
{
    const float SHOW_HIDE_TIME = 0.3f;
    const float FILL_TIME = 0.5f;
    const float WAITING_TIME = 2;
    const float HIDDEN_Y = 220;

    /// <summary>Where the bar stands at each stage's goal.</summary>
    static readonly float[] s_Fills = [0.265f, 0.548f, 0.831f, 1];

    public CompositeProgress m_Progress = null!;
    public Label m_CountText = null!;
    public Image m_Item = null!;

    /// <summary>For each stage: not reached, reached, and its reward taken.</summary>
    public SceneObject[] m_Coins = [];
    public SceneObject[] m_CoinsComplete = [];
    public SceneObject[] m_CoinsTaked = [];

    CoroutineInterpolator m_Interp = null!;
    HolidayCollection m_Event = null!;

    public static void Create(eHolidayEvents kind, int oldVal, int newVal, SceneObject parent, Action onShowComplete)
    {
        var copy = Templates.Copy<HolidayNotification>("HolidayNotification", parent)!;
        copy.Object.LocalPosition = new(0, HIDDEN_Y, 0);
        copy.Init(kind, oldVal, newVal, onShowComplete);
    }

    void Init(eHolidayEvents kind, int oldVal, int newVal, Action onShowComplete)
    {
        if (HolidayCollection.Of(kind) is not { } running)
        {
            Object.Destroy();
            onShowComplete();
            return;
        }
        m_Event = running;
        m_Item.Sprite = SpriteLibrary.Find(VHO_Collected.PictureOf(kind));
        m_Progress.ClearValues();
        for (var i = 0; i < s_Fills.Length; i++)
            m_Progress.PushValue(running.GoalOf(i), s_Fills[i]);
        SetFill(oldVal);
        Slide(0, () => m_Interp.Interpolate(oldVal, newVal, FILL_TIME, count => SetFill((int)count), () => m_Interp.Timer(WAITING_TIME, () => Slide(HIDDEN_Y, () =>
        {
            Object.Destroy();
            onShowComplete();
        })), INTERPOLATE_TYPE_LINEAR));
    }

    void Slide(float to, Action completed) =>
        m_Interp.Interpolate(Object.LocalPosition.Y, to, SHOW_HIDE_TIME, y => Object.LocalPosition = new(0, y, 0), completed, INTERPOLATE_TYPE_LINEAR);

    void SetFill(int count)
    {
        m_CountText.Text = $"{count} / {m_Event.Max}";
        for (var i = 0; i < m_Coins.Length; i++)
            UpdateStage(i, count);
        m_Progress.Fill(count);
    }

    void UpdateStage(int stageIndex, int count)
    {
        var isTaken = m_Event.IsTaken(stageIndex);
        var isReached = count >= m_Event.GoalOf(stageIndex);
        m_CoinsTaked[stageIndex].Active = isTaken;
        m_Coins[stageIndex].Active = !isTaken && !isReached;
        m_CoinsComplete[stageIndex].Active = !isTaken && isReached;
    }

    protected override void OnCreated()
    {
        Assert.Check(m_Progress is not null, "");
        Assert.Check(m_CountText is not null, "");
        m_Interp = new(this);
    }

    [Template("HolidayNotification")]
    static SceneObject Layout()
    {
        const float width = 560;
        var root = UiRect.New("HolidayNotification", 0, 0);
        var panel = UiParts.Drawing("Panel", "panel", root, 860, 190).Object;
        var item = UiParts.Drawing("Item", "Pumpkin", panel, 130).At(-330, 0);
        var count = UiParts.Text("Count", panel, 48, 300).At(60, 44);
        UiParts.Drawing("Back", "bar_back", panel, width + 14, 56).At(60, -34);
        var fill = UiParts.Drawing("Fill", "bar_fill_mana", panel, width, 42).At(60, -34);
        return root.Add<HolidayNotification>(self =>
        {
            (self.m_Item, self.m_CountText, self.m_Progress) = (item, count, fill.Object.Add<CompositeProgress>());
            self.m_Coins = Stages("Coin", "icon_gold", isGrey: true);
            self.m_CoinsComplete = Stages("CoinComplete", "icon_gold", isGrey: false);
            self.m_CoinsTaked = Stages("CoinTaken", "tick", isGrey: false);
        }).Object;

        SceneObject[] Stages(string name, string sprite, bool isGrey) => [.. s_Fills[..3].Select((at, i) =>
        {
            var coin = UiParts.Drawing(name + i, sprite, panel, 60).At(60 + width * (at - 0.5f), -34);
            coin.IsGrey = isGrey;
            return coin.Object;
        })];
    }
}
