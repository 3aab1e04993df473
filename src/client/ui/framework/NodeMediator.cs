using System.Text.Json;
using System.Text.Json.Nodes;

namespace ZORIZ.NodeMediatorContainer;

/// <summary>A named node with typed attributes and child nodes. It is read from XML or JSON, and written as JSON.</summary>
public interface INodeMediator
{
    /// <summary>
    /// Reads a JSON object with exactly one member. Its key becomes the node's name, and its attributes and children are added to those of
    /// the node. Returns false, and changes nothing, if the JSON has another form.
    /// </summary>
    bool LoadFromJSON(string data);
    bool LoadFromJSON(JsonObject data);

    /// <summary>Replaces the node's name, attributes and children. Returns false unless the XML has exactly one root element.</summary>
    bool LoadFromXml(string data);
    void LoadFromXml(XMLNode node);

    string SaveToJSON();
    JsonObject SaveToJSON_json();
    void SetName(string name);
    string GetName();
    void PushAttribute(string id, string value);
    void PushAttribute(string id, bool value);
    void PushAttribute(string id, int value);
    void PushAttribute(string id, float value);
    string GetAttribute(string id, string default_value);
    int GetAttribute(string id, int default_value);
    float GetAttribute(string id, float default_value);
    bool GetAttribute(string id, bool default_value);
    INodeAttr? GetAttribute(string id);
    bool IsAttributeExist(string id);
    void RemoveAttribute(string id);
    INodeAttr[] GetAllAttributes();
    void PushChildNode(INodeMediator node);
    void RemoveChildNode(INodeMediator node);
    int GetChildNodesCount();
    INodeMediator? GetChildNode(int index);
    INodeMediator? GetChildNode(string childId);
    INodeMediator[] GetChildNodes(string childId);
    INodeMediator[] GetChildNodes();
    void RemoveAllChildNodes();
    void RemoveAllAttributes();
    INodeMediator CloneMe();

    /// <summary>
    /// Compares the trees regardless of the order of their children. Several children may match the same child of the other tree, so
    /// (a, a) is identical to (a, b).
    /// </summary>
    bool IsTreeIdentical(INodeMediator? node2);
}

/// <summary>A named node of a tree, with typed attributes.</summary>
public sealed partial class NodeMediator(string name = "") : INodeMediator
{
    /// <summary>Key of the child nodes in JSON.</summary>
    const string CHILDREN = "@c";

    static readonly JsonDocumentOptions s_Strict = new() { AllowDuplicateProperties = false };

    readonly OrderedDictionary<string, INodeAttr> m_Attributes = [];
    readonly List<INodeMediator> m_Childs = [];
    string m_Name = name;

    public bool LoadFromJSON(string data)
    {
        try
        {
            return JsonNode.Parse(data, null, s_Strict) is JsonObject json && LoadFromJSON(json);
        }
        catch (JsonException)
        {
            return false;
        }
    }

    public bool LoadFromJSON(JsonObject data)
    {
        if (LoadFromJSON_w(data) is not { } read)
            return false;
        m_Name = read.m_Name;
        foreach (var (id, attribute) in read.m_Attributes)
            m_Attributes[id] = attribute;
        read.m_Childs.ForEach(PushChildNode);
        return true;
    }

    public bool LoadFromXml(string data)
    {
        if (new XMLParser().Parse(data).GetRootChildNode() is not { } root)
            return false;
        LoadFromXml(root);
        return true;
    }

    public void LoadFromXml(XMLNode node)
    {
        RemoveAllAttributes();
        RemoveAllChildNodes();
        m_Name = node.GetNodeName();
        foreach (var (id, value) in node.GetAllAttributes())
            m_Attributes[id] = new NodeAttr(id, value, true);
        foreach (var element in node.GetAllChildNodes())
        {
            var child = new NodeMediator();
            child.LoadFromXml(element);
            m_Childs.Add(child);
        }
    }

    public string SaveToJSON() => SaveToJSON_json().ToJsonString();

    public JsonObject SaveToJSON_json()
    {
        var body = new JsonObject();
        foreach (var (id, attribute) in m_Attributes)
            body[id] = attribute.GetValFromAnyType();
        if (m_Childs.Count > 0)
            body[CHILDREN] = new JsonArray([.. m_Childs.Select(static c => c.SaveToJSON_json())]);
        return new() { [m_Name] = body };
    }

    public void SetName(string name) => m_Name = name;
    public string GetName() => m_Name;

    public void PushAttribute(string id, string value) => m_Attributes[id] = new NodeAttr(id, value, false);
    public void PushAttribute(string id, bool value) => m_Attributes[id] = new NodeAttr(id, value);
    public void PushAttribute(string id, int value) => m_Attributes[id] = new NodeAttr(id, value);
    public void PushAttribute(string id, float value) => m_Attributes[id] = new NodeAttr(id, value);

    public string GetAttribute(string id, string default_value) => GetAttribute(id)?.GetValStr() ?? default_value;
    public int GetAttribute(string id, int default_value) => GetAttribute(id)?.GetValI() ?? default_value;
    public float GetAttribute(string id, float default_value) => GetAttribute(id)?.GetValF() ?? default_value;
    public bool GetAttribute(string id, bool default_value) => GetAttribute(id)?.GetValB() ?? default_value;
    public INodeAttr? GetAttribute(string id) => m_Attributes.GetValueOrDefault(id);

    public bool IsAttributeExist(string id) => m_Attributes.ContainsKey(id);
    public void RemoveAttribute(string id) => m_Attributes.Remove(id);
    public INodeAttr[] GetAllAttributes() => [.. m_Attributes.Values];

    public void PushChildNode(INodeMediator node)
    {
        if (!m_Childs.Contains(node))
            m_Childs.Add(node);
    }

    public void RemoveChildNode(INodeMediator node) => m_Childs.Remove(node);
    public int GetChildNodesCount() => m_Childs.Count;

    public INodeMediator? GetChildNode(int index)
    {
        var isThere = index >= 0 && index < m_Childs.Count;
        Assert.Check(isThere, $"{index}");
        return isThere ? m_Childs[index] : null;
    }

    public INodeMediator? GetChildNode(string childId) => m_Childs.Find(c => c.GetName() == childId);
    public INodeMediator[] GetChildNodes(string childId) => [.. m_Childs.Where(c => c.GetName() == childId)];
    public INodeMediator[] GetChildNodes() => [.. m_Childs];
    public void RemoveAllChildNodes() => m_Childs.Clear();
    public void RemoveAllAttributes() => m_Attributes.Clear();

    public INodeMediator CloneMe()
    {
        var clone = new NodeMediator(m_Name);
        foreach (var (id, attribute) in m_Attributes)
            clone.m_Attributes[id] = attribute.CloneMe();
        clone.m_Childs.AddRange(m_Childs.Select(static c => c.CloneMe()));
        return clone;
    }

    public bool IsTreeIdentical(INodeMediator? node2) =>
        node2 is NodeMediator other && m_Name == other.m_Name
        && m_Childs.Count == other.m_Childs.Count && m_Attributes.Count == other.m_Attributes.Count
        && m_Attributes.Values.All(other.IsContainsSameAttribute)
        && m_Childs.TrueForAll(other.IsNodeIdenticalWithOneOfMyChildNodes);

    bool IsContainsSameAttribute(INodeAttr attribute) =>
        GetAttribute(attribute.GetID()) is { } own && own.GetValueType() == attribute.GetValueType()
        && own.GetValFromAnyType() == attribute.GetValFromAnyType();

    bool IsNodeIdenticalWithOneOfMyChildNodes(INodeMediator node) => m_Childs.Exists(node.IsTreeIdentical);

    static NodeMediator? LoadFromJSON_w(JsonObject obj)
    {
        Assert.Check(obj.Count == 1, $"{obj.Count}");
        if (obj.Count != 1)
            return null;
        var (name, value) = obj.First();
        var node = new NodeMediator(name);
        if (value is not JsonObject body)
            return node;
        foreach (var (id, member) in body)
            if (member is JsonValue text && text.TryGetValue(out string? read))
                node.m_Attributes[id] = new NodeAttr(id, read, true);
        if (body[CHILDREN] is JsonArray children)
            foreach (var child in children.OfType<JsonObject>())
                if (LoadFromJSON_w(child) is { } made)
                    node.m_Childs.Add(made);
        return node;
    }
}
