using NetWork;

public interface ICloudStateCache
{
    ICloudState? pr_CloudState { get; }
    void Set(ICloudState cloudState);
}

/// <summary>The last cloud state, for the error scene to show its details.</summary>
public sealed class CloudStateCache : ICloudStateCache
{
    ICloudState? m_CloudState;

    public static ICloudStateCache Inst { get; } = new CloudStateCache();

    public ICloudState? pr_CloudState => m_CloudState;
    public void Set(ICloudState cloudState) => m_CloudState = cloudState;
}
