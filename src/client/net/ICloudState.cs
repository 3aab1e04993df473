namespace NetWork;

public enum eCloudState
{
    OK = 0,
    TECHNICAL_WORKS = 1,
    INCORRECT_VERSION = 2,
    START_BY_TIME = 3,
    NEED_REDIRECT = 4,
}

public interface ICloudState
{
    eCloudState pr_State { get; }
    int pr_SecondsToStart { get; }
    string pr_StoreUrl { get; }
    PIONetwork.NetConfig.eEnvironment? pr_Redirect { get; }
}

public delegate void dOnCloudStateLoadComplete(ICloudState cloudState);
