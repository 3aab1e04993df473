public interface IFB_alias
{
    void RegisterAlias(string alias, string id);
    string GetId(string alias);
}

/// <summary>Names of the objects that game requests are about.</summary>
public sealed class FB_alias : IFB_alias
{
    readonly Dictionary<string, string> m_Dict = [];

    public void RegisterAlias(string alias, string id) => m_Dict[alias] = id;

    public string GetId(string alias)
    {
        var isKnown = m_Dict.TryGetValue(alias, out var id);
        Assert.Check(isKnown, "FB_alias.GetId: unknown alias " + alias);
        return id ?? "";
    }
}
