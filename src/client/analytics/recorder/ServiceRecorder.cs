namespace JXAnalitics;

/// <summary>Access to the recorder that receives the calls to the analytics services.</summary>
public static class ServiceRecorder
{
    sealed class NullRecorder : IServiceRecorder
    {
        public void Record(eJXAnaliticSystem service, string name, params (string Key, object? Value)[] parameters) { }
    }

    /// <summary>Ignores all calls unless the program or a test has set another recorder.</summary>
    public static IServiceRecorder Inst { get; set; } = new NullRecorder();
}
