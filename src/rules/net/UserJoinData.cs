namespace NetWork;

/// <summary>Texts that a player sends to a room when joining it.</summary>
public class UserJoinData : IUserJoinData
{
    readonly Dictionary<string, string> m_JoinData;

    public UserJoinData() => m_JoinData = [];
    public UserJoinData(IDictionary<string, string> joinData) => m_JoinData = new(joinData);

    public void Set(string key, string value) => m_JoinData[key] = value;
    public Dictionary<string, string> GetJoinData() => m_JoinData;
}
