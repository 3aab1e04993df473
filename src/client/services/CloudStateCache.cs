using NetWork;

/// <summary>The backend's last answer about whether this client may use it.</summary>
public interface ICloudStateCache
{
    ICloudState? pr_CloudState { get; }
    void Set(ICloudState cloudState);
}

/// <summary>Keeps the backend's answer for the error scene, which opens after the connection has ended.</summary>
public sealed class CloudStateCache : ICloudStateCache
{
    ICloudState? m_CloudState;

    public static ICloudStateCache Inst { get; } = new CloudStateCache();

    public ICloudState? pr_CloudState => m_CloudState;
    public void Set(ICloudState cloudState) => m_CloudState = cloudState;
}
