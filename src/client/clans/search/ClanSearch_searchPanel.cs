/// <summary>Input field for the name or tag of a clan, with the buttons to clear it and to search.</summary>
public sealed class ClanSearch_searchPanel : Component
{
    public ClanSearchTab m_Behaviour = null!;
    public InputField m_SearchText = null!;
    public JXButton m_SearchBtn = null!;
    public SceneObject m_ClearTextBtn = null!;

    bool m_IsNeedToDisableSearchBtnIfEmptyText = true;

    bool IsSearchPossible => m_SearchText.Text.Length > 0 || !m_IsNeedToDisableSearchBtnIfEmptyText;

    public void SetDisableSearchBtnIfEmptyText(bool isNeedToDisable)
    {
        if (m_IsNeedToDisableSearchBtnIfEmptyText == isNeedToDisable)
            return;
        m_IsNeedToDisableSearchBtnIfEmptyText = isNeedToDisable;
        OnChangeTextValue();
    }

    public void OnChangeTextValue()
    {
        m_ClearTextBtn.Active = m_SearchText.Text.Length > 0;
        m_SearchBtn.SetActive(IsSearchPossible);
    }

    public void OnClearTextClick()
    {
        m_SearchText.Text = "";
        OnChangeTextValue();
    }

    public void OnSearchClick() => m_Behaviour.OnSearchClick(m_SearchText.Text);

    protected override void OnCreated()
    {
        m_SearchText.Changed += _ => OnChangeTextValue();
        m_SearchText.Confirmed += () =>
        {
            if (IsSearchPossible)
                OnSearchClick();
        };
        OnChangeTextValue();
    }
}
