namespace Quillmark.Engine;

/// <summary>
/// Marks a static method without parameters that gives many templates of one kind, by name:
/// <c>IEnumerable&lt;(string, Func&lt;SceneObject&gt;)&gt;</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TemplateFamilyAttribute : Attribute;
