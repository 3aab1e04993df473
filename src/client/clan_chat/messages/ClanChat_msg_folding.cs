using Clans;

/// <summary>Base class of the chat rows that collapse when their item is hidden, for example because a request was answered.</summary>
public abstract class ClanChat_msg_folding : Component, IClanChat_msg
{
    public SceneObject m_Internal = null!;

    protected readonly Subscriptions m_Subscriptions = new();

    /// <summary>True until the view's first frame with its current chat item. Until then, the row's height doesn't change.</summary>
    bool m_IsFirstRunUpdate = true;

    protected IVBlock? m_BlockBase { get; private set; }
    protected IScrollView_forBehaviour? m_ScrollView { get; private set; }

    public void Init(IVBlock block, IScrollView_forBehaviour scrollView)
    {
        m_Subscriptions.Clear();
        (m_BlockBase, m_ScrollView, m_IsFirstRunUpdate) = (block, scrollView, true);
        m_Internal.Active = block.pr_IsVisible;
        m_Subscriptions.Add(() => block.ev_OnUpdateVisible += OnChangeVisible, () => block.ev_OnUpdateVisible -= OnChangeVisible);
        OnInit(block);
        OnChangeData();
    }

    public abstract float CalcSize(IVBlock block);

    /// <summary>Called when the view gets another chat item. Must add its event handlers to <see cref="m_Subscriptions"/>.</summary>
    protected abstract void OnInit(IVBlock block);

    protected abstract void UpdateData();

    /// <summary>To be called whenever the chat item has changed.</summary>
    protected void OnChangeData()
    {
        UpdateData();
        if (!m_IsFirstRunUpdate)
            SetVisible();
    }

    void OnChangeVisible(IVBlock block) => OnChangeData();

    void SetVisible()
    {
        if (m_BlockBase!.pr_IsVisible)
            m_ScrollView!.Show();
        else
            m_ScrollView!.Hide();
        m_Internal.Active = m_BlockBase.pr_IsVisible;
    }

    protected override void OnFrame()
    {
        if (!m_IsFirstRunUpdate || m_BlockBase is null)
            return;
        m_IsFirstRunUpdate = false;
        SetVisible();
    }

    protected override void OnDestroyed() => m_Subscriptions.Clear();
}
