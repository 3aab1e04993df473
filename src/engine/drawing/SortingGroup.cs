namespace Quillmark.Engine;

/// <summary>Draws its subtree as one unit at its order, within the next group or canvas above. Switched off it is as if absent.</summary>
public sealed class SortingGroup : Component
{
    public int Order { get; set; }
}
