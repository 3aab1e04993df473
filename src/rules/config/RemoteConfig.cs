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

public sealed class RemoteConfig() : ConfBase(NAME), IRemoteConfig
{
    public const string NAME = "remote_config";

    public IRemoteConfigPair[] pr_Keys
    {
        get
        {
            var keys = pr_MyDataObject.Obj("keys");
            return [.. keys.GetAllKeys().Select(key => new Pair(key, keys.ForcedGetString(key)))];
        }
    }

    public sealed class Pair(string key, string value) : IRemoteConfigPair
    {
        public string pr_Key { get; } = key;
        public string pr_Value { get; } = value;
    }
}
