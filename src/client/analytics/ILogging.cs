public enum eLogType
{
    LOG = 0,
    ERROR = 1,
}

public interface ILogging
{
    void Log(eLogType logType, int id, LogParams? logParams);
}
