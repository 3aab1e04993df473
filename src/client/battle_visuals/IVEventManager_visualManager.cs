public interface IVEventManager_visualManager
{
    /// <summary>Seconds that an iteration lasts in the frame being played.</summary>
    float pr_IterationTime { get; }
}
