/// <summary>Maps aliases to the ids of game objects. Through the social network, players can send friends such an object, or ask them for one.</summary>
public interface IFB_alias
{
    void RegisterAlias(string alias, string id);
    string GetId(string alias);
}

/// <summary>Maps aliases to the ids of game objects. Through the social network, players can send friends such an object, or ask them for one.</summary>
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
