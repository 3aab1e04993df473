namespace Quillmark.Engine;

/// <summary>One live view of a recycling list, bound to one item at a time.</summary>
public class ItemHolder
{
    /// <summary>Item that it shows now.</summary>
    public int ItemIndex { get; internal set; }

    public UiRect Root { get; private set; } = null!;

    internal bool IsInUse { get; set; }

    public void Init(UiRect root)
    {
        Root = root;
        CollectViews();
    }

    /// <summary>Finds the parts of the view that binding fills.</summary>
    protected virtual void CollectViews() { }
}
