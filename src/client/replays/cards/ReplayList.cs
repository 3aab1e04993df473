/// <summary>List of recorded battles. Only the visible ones have an entry object, a <see cref="ReplayCard"/>.</summary>
public abstract class ReplayList<TItem, TCard> : RecyclingList<TItem> where TCard : ReplayCard
{
    /// <summary>Holds the entry object of a visible battle.</summary>
    public sealed class MyListItemViewsHolder : ItemHolder
    {
        public TCard m_Visual = null!;

        protected override void CollectViews() => m_Visual = Root.Get<TCard>()!;
    }

    /// <summary>The first entries fade in one after the other, with this delay in seconds.</summary>
    const float FADE_IN_INTERVAL = 0.05f;

    /// <summary>Number of entries that fade in. Further ones appear at once.</summary>
    const int MAX_FADE_INS = 4;

    public TVQuillerWindow_playerInfo m_PlayerInfo = null!;

    int m_FadeIns;

    protected abstract TCard NewCard(SceneObject parent);
    protected abstract void ReInitData(TCard card, TItem item);
    protected abstract string GetRecordId(TItem item);

    /// <summary>Empties the list. The first battles that are added afterwards fade in.</summary>
    public void Restart()
    {
        Clear();
        m_FadeIns = 0;
    }

    /// <summary>Scrolls to the battle, if the list contains it.</summary>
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

    protected override void UpdateViewsHolder(ItemHolder holder)
    {
        var card = ((MyListItemViewsHolder)holder).m_Visual;
        ReInitData(card, Items[holder.ItemIndex]);
        if (m_FadeIns < MAX_FADE_INS)
            card.FadeIn(m_FadeIns++ * FADE_IN_INTERVAL);
    }

    protected override void OnStart() => Moved += () =>
    {
        m_FadeIns = MAX_FADE_INS;
        // The entry at which the bubble points is being scrolled away.
        m_PlayerInfo.Hide();
    };
}
