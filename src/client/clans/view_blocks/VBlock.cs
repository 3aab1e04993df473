namespace Clans;

/// <summary>
/// An item that the clan's chat shows. It is created for one entry of the chat (an <see cref="IBlock"/>), and later entries can change it.
/// </summary>
public interface IVBlock
{
    IBlock pr_Block { get; }
    bool pr_IsVisible { get; }
    event Action<IVBlock>? ev_OnUpdateVisible;

    /// <summary>Casts the chat item. Reports an error and returns null if it is of another kind.</summary>
    T? To<T>() where T : VBlock;
}

/// <summary>The operations with which <see cref="ClansManager.ClanDynamic"/> keeps a chat item up to date.</summary>
public interface IVBlock_internal : IVBlock
{
    /// <summary>Updates this item if a new chat entry concerns it. Returns true if that entry needs no item of its own.</summary>
    bool PushAdditional(IBlock block, bool isUnsavedBlock);

    void MarkSave();

    /// <summary>Replaces the chat entry that this item shows, because the entry has changed.</summary>
    void UpdateBlock(IBlock block);
}

/// <summary>Finds members and former members of the clan, with the role that they had when a given chat entry was created.</summary>
public interface IBlockUserFinder
{
    IClanUser GetUser(string userId, uint blockId);
    bool IsUserExist(string userId, uint blockId);
}

/// <summary>Base class of all items in the clan's chat.</summary>
public abstract class VBlock(IBlock block, IBlockUserFinder blockUserFinder) : IVBlock_internal
{
    public event Action<IVBlock>? ev_OnUpdateVisible;

    public IBlock pr_Block { get; private set; } = block;
    public bool pr_IsVisible { get; private set; } = true;

    protected IBlockUserFinder pr_UserFinder => blockUserFinder;
    protected IClanUser Author => Find(pr_Block.pr_AuthorUserId);
    protected IClanUser Receiver => Find(pr_Block.pr_ReceiverUserId);

    IClanUser Find(string userId) => blockUserFinder.GetUser(userId, pr_Block.pr_Id);

    protected virtual bool OnPushAdditional(IBlock block) => false;
    protected virtual void OnUpdateBlock() { }

    public bool PushAdditional(IBlock block, bool isUnsavedBlock) => OnPushAdditional(block);
    public void MarkSave() { }

    public void UpdateBlock(IBlock block)
    {
        pr_Block = block;
        OnUpdateBlock();
    }

    public T? To<T>() where T : VBlock
    {
        Assert.Check(this is T, "VBlock.To Incorrect cast");
        return this as T;
    }

    protected void SetVisible(bool visible)
    {
        if (pr_IsVisible == visible)
            return;
        pr_IsVisible = visible;
        ev_OnUpdateVisible?.Invoke(this);
    }

    /// <summary>Creates the item for a new chat entry. Returns null if the entry only changes other items, or is shown in the inbox instead.</summary>
    public static IVBlock_internal? Create(IBlock block, IBlockUserFinder finder)
    {
        switch (block.pr_MessageType)
        {
            case eMessageType.MESSAGE: return new VBlockMessage(block, finder);
            case eMessageType.REQUEST_CARDS: return new VBlockRequestCards(block, finder);
            case eMessageType.PROMOTION: return new VBlockPromotion(block, finder);
            case eMessageType.LEFT: return new VBlockLeft(block, finder);
            case eMessageType.KICK: return new VBlockKick(block, finder);
            case eMessageType.JOIN_REQUEST: return new VBlockJoinRequest(block, finder);
            case eMessageType.JOIN_REQUEST_RESULT: return new VBlockJoinRequestResult(block, finder);
            case eMessageType.JOIN: return new VBlockJoin(block, finder);
            case eMessageType.BATTLE_SHARE: return new VBlockBattleShare(block, finder);
            case eMessageType.FRIENDLY_BATTLE_REQUEST or eMessageType.FRIENDLY_BATTLE_STARTING or eMessageType.FRIENDLY_BATTLE_PROCESS or eMessageType.FRIENDLY_BATTLE_RESULT:
                return new VBlockFriendlyBattle(block, finder);
            case eMessageType.GIFT_CARDS or eMessageType.JOIN_REQUEST_CANCEL or eMessageType.CHIEF_MESSAGE or eMessageType.FRIENDLY_BATTLE_CANCEL:
                return null;
            default:
                Assert.Check(false, "VBlock.Create Not found case label");
                return null;
        }
    }
}
