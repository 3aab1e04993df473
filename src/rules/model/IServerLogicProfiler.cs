/// <summary>Told which stage of its work a room has reached.</summary>
public interface IServerLogicProfiler
{
    void PushStage(eServerLogicProfilerStage stage);
    void Reset();
    void Complete();
}
