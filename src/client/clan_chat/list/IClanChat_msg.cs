using Clans;

/// <summary>A view that shows one chat item at a time. Its template also measures the height of rows before they are shown.</summary>
public interface IClanChat_msg
{
    void Init(IVBlock block, IScrollView_forBehaviour scrollView);

    /// <summary>Returns the height that the item's row has when it is not collapsed.</summary>
    float CalcSize(IVBlock block);
}
