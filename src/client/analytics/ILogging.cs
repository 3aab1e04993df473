/// <summary>Kind of an entry in <see cref="ILogging"/>.</summary>
public enum eLogType
{
    LOG = 0,
    ERROR = 1,
}

/// <summary>Log for the steps of connecting and loading. Each entry has the number of its step.</summary>
public interface ILogging
{
    void Log(eLogType logType, int id, LogParams? logParams);
}
