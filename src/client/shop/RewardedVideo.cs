public interface IRewardedVideo
{
    void Init();
}

/// <summary>Gifts for watching a film. There are none yet.</summary>
public sealed class RewardedVideo : IRewardedVideo
{
    public static IRewardedVideo Inst { get; } = new RewardedVideo();

    public void Init() { }
}
