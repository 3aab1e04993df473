/// <summary>The player's portrait: the avatar with the ultimate of the current deck.</summary>
public sealed class MainMenuPlayerProfileBtn : Component
{
    public JXAtlasTeeConnection m_UltTee = null!;
    public Image m_SelfImage = null!;

    IProfileWrite m_Prof = null!;

    public static Image New(SceneObject parent, float size)
    {
        var portrait = UiParts.Drawing("Portrait", "tile_player", parent, size);
        var face = UiParts.Drawing("Face", "avatar_king", portrait.Object, size);
        portrait.Object.Add<JXAtlasTeeConnection>(static c => c.m_AtlasTee = new("portraits"));
        var profile = portrait.Object.Add<MainMenuPlayerProfileBtn>(b => (b.m_UltTee, b.m_SelfImage) = (portrait.Get<JXAtlasTeeConnection>()!, face));
        portrait.Object.Add<JXButton>(b => b.m_OnClick = profile.OnClickMe);
        return portrait;
    }

    public void OnClickMe() => AbilitiesDescriptionWindow.Create(AbilitiesDescriptionWindowOpenType.CreatePlayer(GetUltimate(m_Prof)), withUseButton: false, null);

    protected override void OnCreated()
    {
        m_Prof = MyProf;
        m_Prof.pr_User.ev_OnChangeName += OnChangeName;
        m_Prof.pr_User.ev_OnChangeAvatar += OnChangeAvatar;
        m_Prof.pr_CardStack.ev_OnUpdateCurrentStack += UpdateImage;
        for (var i = 0; i < m_Prof.pr_CardStack.pr_Count; i++)
            m_Prof.pr_CardStack.Get(i)!.ev_OnUpdateUltimate += UpdateImage;
        UpdateImage();
    }

    protected override void OnDestroyed()
    {
        m_Prof.pr_User.ev_OnChangeName -= OnChangeName;
        m_Prof.pr_User.ev_OnChangeAvatar -= OnChangeAvatar;
        m_Prof.pr_CardStack.ev_OnUpdateCurrentStack -= UpdateImage;
        for (var i = 0; i < m_Prof.pr_CardStack.pr_Count; i++)
            m_Prof.pr_CardStack.Get(i)!.ev_OnUpdateUltimate -= UpdateImage;
    }

    void OnChangeName(string name) => UpdateImage();
    void OnChangeAvatar(eAvatar avatar) => UpdateImage();

    void UpdateImage() => m_UltTee.SetSprite(m_SelfImage, GetSprite(m_Prof));

    internal static string GetSprite(IProfile profile) => UltimatesTexts.GetImgName(GetUltimate(profile), profile.pr_User.pr_Avatar);

    static eUltimate GetUltimate(IProfile profile) => ((IProfilerCardStakRead)profile.pr_CardStack).GetCur()?.pr_Ultimate ?? eUltimate.METEOR_RAIN;
}
