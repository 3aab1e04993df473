namespace Clans;

/// <summary>An item of the clan's chat, made by one block; later ones change it.</summary>
public interface IVBlock
{
    IBlock pr_Block { get; }
    bool pr_IsVisible { get; }
    event Action<IVBlock>? ev_OnUpdateVisible;

    /// <summary>Null, with a report, for an item of another kind.</summary>
    T? To<T>() where T : VBlock;
}

public interface IVBlock_internal : IVBlock
{
    /// <summary>True when the item takes the new block.</summary>
    bool PushAdditional(IBlock block, bool isUnsavedBlock);

    void MarkSave();

    /// <summary>The clan's room has changed its block.</summary>
    void UpdateBlock(IBlock block);
}

/// <summary>Finds members as they were when a block was made.</summary>
public interface IBlockUserFinder
{
    IClanUser GetUser(string userId, uint blockId);
    bool IsUserExist(string userId, uint blockId);
}
