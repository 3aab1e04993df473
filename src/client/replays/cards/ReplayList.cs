using Quillmark.Engine;

/// <summary>Recorded battles below each other; only those in sight have a card.</summary>
public abstract class ReplayList<TItem, TCard> : RecyclingList<TItem> where TCard : ReplayCard
{
    public sealed class MyListItemViewsHolder : ItemHolder
    {
        public TCard m_Visual = null!;

        protected override void CollectViews() => m_Visual = Root.Get<TCard>()!;
    }

    public TVQuillerWindow_playerInfo m_PlayerInfo = null!;

    protected abstract TCard NewCard(SceneObject parent);
    protected abstract void ReInitData(TCard card, TItem item);
    protected abstract string GetRecordId(TItem item);

    /// <summary>Brings that battle to the upper edge, if it is in the list.</summary>
    public void ScrollToItem(string recordId)
    {
        for (var i = 0; i < Items.Count; i++)
            if (GetRecordId(Items[i]) == recordId)
            {
                ScrollTo(i);
                return;
            }
    }

    protected override float CollectItemSize(TItem item) => ReplayCard.HEIGHT;

    protected override ItemHolder CreateViewsHolder(int itemIndex)
    {
        var holder = new MyListItemViewsHolder();
        holder.Init(NewCard(ViewsParent).Rect!);
        return holder;
    }

    protected override void UpdateViewsHolder(ItemHolder holder) => ReInitData(((MyListItemViewsHolder)holder).m_Visual, Items[holder.ItemIndex]);

    // The bubble points at a card, which is about to go.
    protected override void OnStart() => Moved += m_PlayerInfo.Hide;
}
