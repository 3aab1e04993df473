using System.Globalization;
using Game;
using Quillmark.Engine;
using ZORIZ;

/// <summary>One side's mana, and the button of its ultimate, which glows when it can be fired.</summary>
public sealed class ManaProgress : Component
{
    public Image m_ProgressImage = null!;
    public ParticleEffect m_PossibleAppUltEff = null!;
    public Image m_UltBtnImage = null!;
    public Label m_UltLvl = null!;
    public JXAtlasTeeConnection m_UltimatesTee = null!;
    public Label m_ManaCountText = null!;

    /// <summary>Tutorials keep the glow off while they explain it.</summary>
    public bool m_IsCanUseUlt = true;

    IPlayerInfo? m_PlayerInfo;
    Action? m_OnUltApp;
    float m_LastCurMana = -1;

    public float pr_Shown => Math.Max(0, m_LastCurMana);

    public void Init(IPlayerInfo playerInfo, Action? onUltApp)
    {
        (m_PlayerInfo, m_OnUltApp) = (playerInfo, onUltApp);
        m_UltimatesTee.SetSprite(m_UltBtnImage, UltimatesTexts.GetImgName(playerInfo.pr_PlayerUltimate, playerInfo.pr_PlayerAvatar));
        m_UltLvl.Text = playerInfo.pr_PlayerLvl.Text();
    }

    public void OnApplyManaBtnClick()
    {
        if (m_PlayerInfo is { pr_IsUltPossibleApply: true })
            m_OnUltApp?.Invoke();
    }

    protected override void OnCreated()
    {
        Needed.Check(m_ProgressImage);
        Needed.Check(m_PossibleAppUltEff);
        Needed.Check(m_UltBtnImage);
        Needed.Check(m_UltLvl);
        Needed.Check(m_UltimatesTee);
        Needed.Check(m_ManaCountText);
    }

    protected override void OnFrame()
    {
        if (m_PlayerInfo is not { } player)
            return;
        float mana = player.pr_Mana, most = player.pr_ManaMax;
        m_ProgressImage.Fill = most > 0 ? mana / most : 0;
        // The last drops come in while the ultimate is already charged.
        var isPossible = player.pr_IsUltPossibleApply;
        var shown = isPossible ? most : mana;
        if (shown != m_LastCurMana)
        {
            m_LastCurMana = shown;
            m_ManaCountText.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)shown} / {(int)most}");
        }
        m_PossibleAppUltEff.Object.Active = isPossible && m_IsCanUseUlt;
    }
}
