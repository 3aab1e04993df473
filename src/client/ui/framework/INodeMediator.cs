using System.Text.Json.Nodes;

namespace ZORIZ.NodeMediatorContainer;

/// <summary>A tree of named nodes with typed attributes, read from XML or JSON and written as JSON.</summary>
public interface INodeMediator
{
    /// <summary>Adds to what the node holds; false, and nothing changed, for anything but one named object.</summary>
    bool LoadFromJSON(string data);
    bool LoadFromJSON(JsonObject data);

    /// <summary>Replaces what the node holds.</summary>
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

    /// <summary>Whatever the order of children; several may match the same one.</summary>
    bool IsTreeIdentical(INodeMediator? node2);
}
