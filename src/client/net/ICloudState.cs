namespace NetWork;

/// <summary>Whether this client may use the backend.</summary>
public enum eCloudState
{
    OK = 0,
    TECHNICAL_WORKS = 1,
    INCORRECT_VERSION = 2,

    /// <summary>The backend is closed until a known time.</summary>
    START_BY_TIME = 3,

    /// <summary>This version of the game has to use the backend of another environment.</summary>
    NEED_REDIRECT = 4,
}

/// <summary>Tells whether this client may use the backend. If not, also contains the details, such as the seconds until it opens.</summary>
public interface ICloudState
{
    eCloudState pr_State { get; }
    int pr_SecondsToStart { get; }
    string pr_StoreUrl { get; }
    PIONetwork.NetConfig.eEnvironment? pr_Redirect { get; }
}

public delegate void dOnCloudStateLoadComplete(ICloudState cloudState);
