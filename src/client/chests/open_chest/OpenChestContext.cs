using System.Numerics;
using Game;
using ProfConfig;
using Quillmark.Engine;
using ZORIZ;
using static ZORIZ.Interpolations.eInterpolation;

namespace OChest;

/// <summary>What is seen of a chest while it is emptied.</summary>
public sealed partial class OpenChestContext : Component
{
    const float MOVE_TO_TOP = 770;
    const float MOVE_TIME = 0.3f;
    const float COUNT_TIME = 0.7f;

    public KeyframePlayer m_ChestAnim = null!;
    public SceneObject m_ChestBaseTransform = null!;
    public OpacityGroup m_CanvasGroup = null!;
    public SceneObject m_CardNumBase = null!;
    public Label m_ChestItemsCount = null!;

    /// <summary>The thing that came out last.</summary>
    public KeyframePlayer m_Card = null!;

    public Image m_Frame = null!;
    public Image m_CardImg = null!;
    public Image m_Rays = null!;
    public Label m_CardText = null!;
    public ParticleEffect m_LegendaryEff = null!;
    public ParticleEffect m_CardParticle = null!;

    readonly CoroutineInterpolator m_ChestItemsCountCoroutineInterp;
    readonly CoroutineInterpolator m_MoteToTopCoroutineInterp;
    readonly CoroutineInterpolator m_HideAllCoroutineInterp;
    IChestsRewardSlot[] m_Objects = [];
    ProfileCardsMask m_ProfileCardsMask = null!;
    bool m_IsFirstCardNumShow = true;
    bool m_IsCanHide;
    bool m_IsNeedHide;

    public OpenChestContext()
    {
        m_ChestItemsCountCoroutineInterp = new(this);
        m_MoteToTopCoroutineInterp = new(this);
        m_HideAllCoroutineInterp = new(this);
    }

    /// <summary>Of the next thing.</summary>
    public int pr_ChestItemIndex { get; private set; }

    public bool IsAllComplete => pr_ChestItemIndex >= m_Objects.Length;

    public void Init(eChest chest, IChestsRewardSlot[] items, ProfileCardsMask profileCardsMask)
    {
        (m_Objects, m_ProfileCardsMask) = (items, profileCardsMask);
        m_ChestAnim.Skin = new Dictionary<string, Sprite>
        {
            ["Closed"] = SpriteLibrary.Find(ClosedChest.GetImageName(chest, false))!,
            ["Opened"] = SpriteLibrary.Find(ClosedChest.GetImageName(chest, true))!,
        };
        foreach (var item in items)
        {
            Prepare(OpenChestScene.GetImageName(item), PICTURE_SIZE);
            Prepare(RarityFrame.GetImageName(GetRarity(item)), FRAME_SIZE);
        }
    }

    /// <summary>Things grow out of the chest so fast that their pictures would come too late.</summary>
    static void Prepare(string sprite, float size)
    {
        if (SpriteLibrary.Find(sprite) is { } found)
            SpriteLibrary.Prepare(sprite, size / found.Size.X);
    }

    static eCardRarity GetRarity(IChestsRewardSlot item) =>
        item.pr_RewardType is eChestsRewardType.CARD ? ProfileConfigManager.Inst!.pr_Conf!.pr_Card.GetCard(item.pr_Card)!.pr_Rarity : eCardRarity.COMMON;

    public void PlayChestAnim(string animName, Action? completed = null) => m_ChestAnim.Play(animName, completed is null, completed);

    public void ShowNextItem()
    {
        if (IsAllComplete)
            return;
        var item = m_Objects[pr_ChestItemIndex++];
        var rarity = GetRarity(item);
        m_Frame.Enabled = item.pr_RewardType is eChestsRewardType.CARD;
        m_Frame.Sprite = SpriteLibrary.Find(RarityFrame.GetImageName(rarity));
        m_CardImg.Sprite = SpriteLibrary.Find(OpenChestScene.GetImageName(item));
        m_Rays.Colour = GetGlow(rarity);
        m_CardText.Text = item.pr_RewardType is not eChestsRewardType.CARD ? "+" + item.pr_Count.Text()
            : m_ProfileCardsMask.IsCardExist(item.pr_Card) ? "x" + item.pr_Count.Text()
            : StringManager.GetInst().GetString("OPEN_CHEST_SCENE_AVAILABLE");
        m_CardParticle.Stop();
        m_Card.Object.Active = true;
        if (rarity is eCardRarity.LEGENDARY)
            m_LegendaryEff.Play();
        (m_IsCanHide, m_IsNeedHide) = (false, false);
        m_Card.Play(rarity is eCardRarity.EPIC or eCardRarity.LEGENDARY ? "card_show_precious" : "card_show", false, OnCardShowed);
    }

    public void RemoveCardAnim()
    {
        m_IsNeedHide = true;
        HideCard();
    }

    void OnCardShowed()
    {
        m_CardParticle.Play();
        m_Card.Play("card_idle", true);
        m_IsCanHide = true;
        HideCard();
    }

    /// <summary>A thing that still comes out of the chest arrives first.</summary>
    void HideCard()
    {
        if (!m_IsCanHide || !m_IsNeedHide)
            return;
        m_IsCanHide = false;
        m_CardParticle.Stop();
        m_Card.Play("card_hide", false, () => m_Card.Object.Active = false);
    }

    /// <summary>Tells how many things are left when the one that comes now is out.</summary>
    public void UpdateChestIntemsCount()
    {
        m_CardNumBase.Active = true;
        m_ChestItemsCount.Text = (m_Objects.Length - Math.Max(1, pr_ChestItemIndex)).Text();
        m_ChestItemsCountCoroutineInterp.Interpolate(m_IsFirstCardNumShow ? 0 : 0.8f, 1, COUNT_TIME, scale => m_CardNumBase.LocalScale = new(scale),
            null, INTERPOLATE_TYPE_SPRING_063);
        m_IsFirstCardNumShow = false;
    }

    public void MoveToTop()
    {
        m_CardNumBase.Active = false;
        var from = m_ChestBaseTransform.LocalPosition;
        m_MoteToTopCoroutineInterp.Interpolate(from, from + new Vector3(0, MOVE_TO_TOP, 0), MOVE_TIME, at => m_ChestBaseTransform.LocalPosition = at,
            null, INTERPOLATE_TYPE_LINEAR);
    }

    public void HideAll() =>
        m_HideAllCoroutineInterp.Interpolate(1, 0, MOVE_TIME, alpha => m_CanvasGroup.Alpha = alpha, null, INTERPOLATE_TYPE_LINEAR);

    static Colour GetGlow(eCardRarity rarity) => Colour.Hex(rarity switch
    {
        eCardRarity.RARE => "#FFB04AD0",
        eCardRarity.EPIC => "#D07BFFE0",
        eCardRarity.LEGENDARY => "#FFF27AFF",
        _ => "#8FD0FFB0",
    });

}
