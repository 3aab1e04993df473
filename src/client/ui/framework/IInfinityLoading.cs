public interface IInfinityLoading
{
    /// <summary>Switched off, it also forgets what it showed.</summary>
    void SetEnable(bool isEnable);

    LoadingProgressBar pr_LoadingProgress { get; }
    Label pr_LoadingPercent { get; }
    Label pr_LoadingTips { get; }
    Label pr_CommandDescription { get; }
}
