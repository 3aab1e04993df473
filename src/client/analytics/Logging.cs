/// <summary>A log that ignores all entries.</summary>
public sealed class Logging : ILogging
{
    static Logging? m_Inst;

    public static ILogging Inst => m_Inst ??= new Logging();

    void ILogging.Log(eLogType logType, int id, LogParams? logParams) { }
}
