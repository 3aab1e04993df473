namespace NetWork;

/// <summary>One network or database failure.</summary>
public class NetError(eNetworkError netError, string errorMsg, int customErrorId) : INetError
{
    private readonly eNetworkError m_NetworkError = netError;
    private readonly int m_CustomErrorId = customErrorId;
    private readonly string m_ErrorMsg = errorMsg;

    public eNetworkError GetErrorType() => m_NetworkError;
    public int GetCustomErrorId() => m_CustomErrorId;
    public string GetErrorMsg() => m_ErrorMsg;

    public override string ToString() => $"{m_NetworkError} {m_CustomErrorId} {m_ErrorMsg}";
    public string ToStringWithoutHeader() => $"[ID: {m_CustomErrorId}] {m_ErrorMsg}";
}
