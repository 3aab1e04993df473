/// <summary>A performance profiler that does nothing, for models outside a room.</summary>
public sealed class ServerLogicProfilerFake : IServerLogicProfiler
{
    public void PushStage(eServerLogicProfilerStage stage) { }
    public void Reset() { }
    public void Complete() { }
}
