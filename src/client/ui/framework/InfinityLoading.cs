/// <summary>Covers the game while it loads. The first one of the run is the one.</summary>
public sealed partial class InfinityLoading : Component, IInfinityLoading
{
    static readonly SceneSlot<InfinityLoading> s_Slot = new();

    SceneObject m_Internal = null!;

    public static IInfinityLoading? Inst => s_Slot.Current;

    public LoadingProgressBar pr_LoadingProgress { get; private set; } = null!;
    public Label pr_LoadingPercent { get; private set; } = null!;
    public Label pr_LoadingTips { get; private set; } = null!;
    public Label pr_CommandDescription { get; private set; } = null!;

    public void SetEnable(bool isEnable)
    {
        m_Internal.Active = isEnable;
        if (isEnable)
            return;
        pr_LoadingProgress.SetProgress(0);
        pr_LoadingPercent.Text = "0%";
        pr_LoadingTips.Text = "";
        pr_CommandDescription.Text = "";
    }

    protected override void OnCreated()
    {
        if (!s_Slot.TryTake(this))
        {
            Object.Destroy();
            return;
        }
        foreach (var part in (object?[])[m_Internal, pr_LoadingProgress, pr_LoadingPercent, pr_LoadingTips, pr_CommandDescription])
            Assert.Check(part is not null, "");
    }

    protected override void OnDestroyed() => s_Slot.Release(this);
}
