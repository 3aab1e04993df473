using Clans;

/// <summary>Shows one item of the chat at a time. The original of its template measures for all copies.</summary>
public interface IClanChat_msg
{
    void Init(IVBlock block, IScrollView_forBehaviour scrollView);

    /// <summary>Full height of the item's row, also while the item is hidden.</summary>
    float CalcSize(IVBlock block);
}
