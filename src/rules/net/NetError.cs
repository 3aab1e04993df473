namespace NetWork;

/// <summary>One network or database failure.</summary>
public class NetError : INetError
{
    public enum eNetErrorKey
    {
        ERROR_ID = 0,
        CUSTOM_ERROR_ID = 1,
        ERROR_MSG = 2,
    }

    readonly eNetworkError m_NetworkError;
    readonly int m_CustomErrorId;
    readonly string m_ErrorMsg;

    public NetError(eNetworkError netError, string errorMsg, int customErrorId)
    {
        m_NetworkError = netError;
        m_CustomErrorId = customErrorId;
        m_ErrorMsg = errorMsg;
    }

    public NetError(NetMessage netMessage)
    {
        var msg = netMessage.To<eNetErrorKey>();
        m_NetworkError = (eNetworkError)msg.Get(eNetErrorKey.ERROR_ID, (int)eNetworkError._END);
        m_CustomErrorId = msg.Get(eNetErrorKey.CUSTOM_ERROR_ID, 0);
        m_ErrorMsg = msg.Get(eNetErrorKey.ERROR_MSG, "");
    }

    public virtual eNetworkError GetErrorType() => m_NetworkError;
    public virtual int GetCustomErrorId() => m_CustomErrorId;
    public virtual string GetErrorMsg() => m_ErrorMsg;

    public override string ToString() => $"{m_NetworkError} {m_CustomErrorId} {m_ErrorMsg}";
    public virtual string ToStringWithoutHeader() => $"[ID: {m_CustomErrorId}] {m_ErrorMsg}";

    public NetMessage ConvertToMessage()
    {
        var msg = NetMessage.CreateMessage<eNetErrorKey>();
        msg.Set(eNetErrorKey.ERROR_ID, (int)m_NetworkError);
        msg.Set(eNetErrorKey.CUSTOM_ERROR_ID, m_CustomErrorId);
        msg.Set(eNetErrorKey.ERROR_MSG, m_ErrorMsg);
        return msg;
    }
}
