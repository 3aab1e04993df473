/// <summary>Button that copies the shown player's public id to the clipboard.</summary>
public sealed class PlayerProfileWindow_copyPublicIdToClipboard : Component
{
    public Sprite? m_SuccessSprite;
    public Image m_Icon = null!;

    Image m_SelfImage = null!;
    string? m_PublicId;

    public void Init(string publicId) => m_PublicId = publicId;

    public void OnClickMe()
    {
        if (m_PublicId is null)
        {
            Assert.Check(false, "PlayerProfileWindow_copyPublicIdToClipboard.OnClickMe: m_PublicId == null");
            return;
        }
        Clipboard.Text = m_PublicId;
        m_SelfImage.Sprite = m_SuccessSprite;
        m_Icon.Sprite = SpriteLibrary.Find("tick");
    }

    protected override void OnCreated()
    {
        m_SelfImage = Get<Image>()!;
    }
}
