/// <summary>A performance profiler for rooms, which is notified of each stage that their work reaches.</summary>
public interface IServerLogicProfiler
{
    void PushStage(eServerLogicProfilerStage stage);
    void Reset();
    void Complete();
}
