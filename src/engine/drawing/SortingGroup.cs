namespace Quillmark.Engine;

/// <summary>Draws its subtree as one unit, sorted by <see cref="Order"/>. Has no effect while disabled.</summary>
public sealed class SortingGroup : Component
{
    public int Order { get; set; }
}
