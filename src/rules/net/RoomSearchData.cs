namespace NetWork;

public class RoomSearchData : IRoomSearchData
{
    readonly Dictionary<string, string> m_SearchData;

    public RoomSearchData() => m_SearchData = [];
    public RoomSearchData(IDictionary<string, string> searchData) => m_SearchData = new(searchData);

    public void Set(string key, string value) => m_SearchData[key] = value;
    public Dictionary<string, string> GetSearchData() => m_SearchData;
}
