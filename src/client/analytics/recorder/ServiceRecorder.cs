namespace JXAnalitics;

public static class ServiceRecorder
{
    sealed class Nobody : IServiceRecorder
    {
        public void Record(eJXAnaliticSystem service, string name, params (string Key, object? Value)[] parameters) { }
    }

    /// <summary>Set by the program, or by a test that wants to know.</summary>
    public static IServiceRecorder Inst { get; set; } = new Nobody();
}
