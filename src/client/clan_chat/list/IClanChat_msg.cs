using Clans;

/// <summary>A view that shows one chat item at a time. Its template also measures the height of rows before they are shown.</summary>
public interface IClanChat_msg
{
    void Init(IVBlock block, IScrollView_forBehaviour scrollView);

    /// <summary>Full height of the item's row, also while the item is hidden.</summary>
    float CalcSize(IVBlock block);
}
