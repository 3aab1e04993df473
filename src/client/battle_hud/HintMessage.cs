/// <summary>A text that fades in, drifts upwards and fades out.</summary>
public sealed class HintMessage : Component
{
    const float FADE_TIME = 0.2f;
    const float SHOW_TIME = 2;
    const float DRIFT_TIME = 3;
    const float DRIFT_DISTANCE = 20;

    public Label m_Text = null!;
    public OpacityGroup m_Group = null!;
    public SceneObject m_Body = null!;

    CoroutineInterpolator m_Alpha_interp = null!;
    CoroutineInterpolator m_Scale_interp = null!;
    CoroutineInterpolator m_Move_interp = null!;

    public static void Create(SceneObject parent, string message, Action? clbk) => Templates.Copy<HintMessage>("HintMessage", parent)!.Init(message, clbk);

    public void Init(string message, Action? clbk)
    {
        m_Text.Text = message;
        Fade(0, 1, () => m_Alpha_interp.Timer(SHOW_TIME, () => Fade(1, 0, () =>
        {
            Object.Destroy();
            clbk?.Invoke();
        })));
        m_Scale_interp.Interpolate(0.9f, 1, FADE_TIME, scale => m_Body.LocalScale = new(scale), null, INTERPOLATE_TYPE_LINEAR);
        Move(-DRIFT_DISTANCE, 0, FADE_TIME, () => Move(0, DRIFT_DISTANCE, DRIFT_TIME, null));
    }

    void Fade(float from, float to, Action completed) => m_Alpha_interp.Interpolate(from, to, FADE_TIME, alpha => m_Group.Alpha = alpha, completed, INTERPOLATE_TYPE_LINEAR);

    void Move(float from, float to, float time, Action? completed) =>
        m_Move_interp.Interpolate(from, to, time, y => m_Body.LocalPosition = m_Body.LocalPosition with { Y = y }, completed, INTERPOLATE_TYPE_LINEAR);

    protected override void OnCreated()
    {
        (m_Alpha_interp, m_Scale_interp, m_Move_interp) = (new(this), new(this), new(this));
    }

    [Template("HintMessage")]
    static SceneObject Layout()
    {
        var root = UiRect.New("HintMessage", 0, 0);
        var band = UiParts.Drawing("Body", "band", root, 1000, 130);
        band.Colour = Colour.Hex("#3A3F97");
        var text = UiParts.Text("Text", band.Object, 56, 900);
        return root.Add<HintMessage>(self => (self.m_Text, self.m_Group, self.m_Body) = (text, root.Add<OpacityGroup>(), band.Object)).Object;
    }
}
