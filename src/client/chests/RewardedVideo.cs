public delegate void dRewardedVideoPlayComplete(bool isSuccess);

public interface IRewardedVideo
{
    void Init();

    /// <summary>A film is loaded.</summary>
    bool pr_IsCanPlayVideo { get; }

    event Action? ev_OnUpdateIsCanPlayVideo;
    void PlayVideo(dRewardedVideoPlayComplete? clbk);
}

/// <summary>Films that bring a gift. There are none yet.</summary>
public sealed class RewardedVideo : IRewardedVideo
{
    public static IRewardedVideo Inst { get; } = new RewardedVideo();

    public bool pr_IsCanPlayVideo => false;
    public event Action? ev_OnUpdateIsCanPlayVideo { add { } remove { } }

    public void Init() { }
    public void PlayVideo(dRewardedVideoPlayComplete? clbk) => clbk?.Invoke(false);
}
