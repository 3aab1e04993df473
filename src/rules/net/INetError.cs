namespace NetWork;

/// <summary>A network or database error that is shown to the player.</summary>
public interface INetError
{
    eNetworkError GetErrorType();
    int GetCustomErrorId();
    string GetErrorMsg();
    string ToString();

    /// <summary>The text that the error screen shows beside the error code.</summary>
    string ToStringWithoutHeader();
}

public delegate void dOnError(INetError error);
