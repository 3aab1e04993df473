namespace ProfConfig;

public interface IRemoteConfig
{
    /// <summary>Remote key to path, in stored order.</summary>
    IRemoteConfigPair[] pr_Keys { get; }
}

public interface IRemoteConfigPair
{
    string pr_Key { get; }

    /// <summary>Record, nested objects and key, parted by "/".</summary>
    string pr_Value { get; }
}
