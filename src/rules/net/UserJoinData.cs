namespace NetWork;

public class UserJoinData : IUserJoinData
{
    readonly Dictionary<string, string> m_SearchData;

    public UserJoinData() => m_SearchData = [];
    public UserJoinData(IDictionary<string, string> searchData) => m_SearchData = new(searchData);

    public void Set(string key, string value) => m_SearchData[key] = value;
    public Dictionary<string, string> GetJoinData() => m_SearchData;
}
