/// <summary>A performance profiler for rooms. It is notified whenever the work of a room reaches a new stage.</summary>
public interface IServerLogicProfiler
{
    void PushStage(eServerLogicProfilerStage stage);
    void Reset();
    void Complete();
}
