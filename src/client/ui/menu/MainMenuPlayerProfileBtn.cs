/// <summary>The player's portrait, which also shows the ultimate of the current deck. A click opens the ultimate's description.</summary>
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
        var (user, decks) = (m_Prof.pr_User, m_Prof.pr_CardStack);
        Subscriptions.Add(() => user.ev_OnChangeName += OnChangeName, () => user.ev_OnChangeName -= OnChangeName);
        Subscriptions.Add(() => user.ev_OnChangeAvatar += OnChangeAvatar, () => user.ev_OnChangeAvatar -= OnChangeAvatar);
        Subscriptions.Add(() => decks.ev_OnUpdateCurrentStack += UpdateImage, () => decks.ev_OnUpdateCurrentStack -= UpdateImage);
        for (var i = 0; i < decks.pr_Count; i++)
        {
            var deck = decks.Get(i)!;
            Subscriptions.Add(() => deck.ev_OnUpdateUltimate += UpdateImage, () => deck.ev_OnUpdateUltimate -= UpdateImage);
        }
        UpdateImage();
    }

    void OnChangeName(string name) => UpdateImage();
    void OnChangeAvatar(eAvatar avatar) => UpdateImage();

    void UpdateImage() => m_UltTee.SetSprite(m_SelfImage, GetSprite(m_Prof));

    internal static string GetSprite(IProfile profile) => UltimatesTexts.GetImgName(GetUltimate(profile), profile.pr_User.pr_Avatar);

    static eUltimate GetUltimate(IProfile profile) => ((IProfilerCardStakRead)profile.pr_CardStack).GetCur()?.pr_Ultimate ?? eUltimate.METEOR_RAIN;
}
