namespace Quillmark.Engine;

/// <summary>Names a static layout method: `static SceneObject Layout()` beside the class that it fills.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TemplateAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
