/// <summary>Asks the player to confirm his new name by typing a certain word, because he can change his name only once.</summary>
public sealed partial class ChangeCharacterConfirmWindow : Component
{
    public InputField m_InputField = null!;
    public JXButton m_OkBtn = null!;
    public JXButton m_OkUnactiveBtn = null!;
    public JXButtonSwitcher m_OkBtnsSwitcher = null!;
    public JXAtlasTeeConnection m_UltTee = null!;
    public Image m_AvatarImg = null!;
    public Label m_NameText = null!;

    string m_Name = "";
    string m_ConfirmText = "";
    eAvatar m_Avatar;
    eUltimate m_Ult;
    Action<bool>? m_Clbk;

    /// <param name="confirmText">The word that the player must type.</param>
    /// <param name="clbk">Gets true if the player has confirmed, and false if he has closed the window.</param>
    public static void CreateWindow(string name, string confirmText, eAvatar avatar, eUltimate ult, Action<bool>? clbk) =>
        Window.Create<ChangeCharacterConfirmWindow>(w => w.Init(name, confirmText, avatar, ult, clbk));

    public void Init(string name, string confirmText, eAvatar avatar, eUltimate ult, Action<bool>? clbk)
    {
        (m_Name, m_ConfirmText, m_Avatar, m_Ult, m_Clbk) = (name, confirmText, avatar, ult, clbk);
        m_InputField.Focus();
        m_OkBtnsSwitcher.EnableButton(m_OkUnactiveBtn);
        m_UltTee.SetSprite(m_AvatarImg, UltimatesTexts.GetImgName(m_Ult, m_Avatar));
        m_NameText.Text = m_Name;
    }

    public void OnConfirmClick() => Answer(true);
    public void OnCloseClick() => Answer(false);

    void OnEnter()
    {
        if (m_InputField.Text == m_ConfirmText)
            OnConfirmClick();
        else
            m_InputField.Focus();
    }

    protected override void OnFrame() => m_OkBtnsSwitcher.EnableButton(m_InputField.Text == m_ConfirmText ? m_OkBtn : m_OkUnactiveBtn);

    void Answer(bool isConfirmed)
    {
        Get<Window>()!.CloseWindow();
        var clbk = m_Clbk;
        m_Clbk = null;
        clbk?.Invoke(isConfirmed);
    }
}
