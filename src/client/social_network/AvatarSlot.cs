using Quillmark.Engine;

/// <summary>Shows the picture of an account by its address; until it is there, and when there is none, an empty place.</summary>
public sealed class AvatarSlot : Component
{
    /// <summary>A drawing of the game itself, followed by its name.</summary>
    const string PORTRAIT = "portrait:", CARD = "Card";

    public Image m_Image = null!;
    public SceneObject? m_Empty;

    IAvatarImgLoaderObj? m_Download;
    string? m_Address;

    public void Show(string address)
    {
        if (address == m_Address)
            return;
        m_Address = address;
        m_Download?.Dispose();
        m_Download = null;
        Set(null, null);
        if (address.StartsWith(PORTRAIT + CARD, StringComparison.Ordinal))
            Set(SpriteLibrary.Names.Contains(address[PORTRAIT.Length..]) ? SpriteLibrary.Find(address[PORTRAIT.Length..]) : null, null);
        else if (address.Length > 0 && AvatarImgLoader.Inst?.LoadAvatar(address) is { } download)
        {
            m_Download = download;
            download.ev_OnLoadComplete += loaded => Set(null, loaded.pr_Img);
        }
    }

    protected override void OnDestroyed() => m_Download?.Dispose();

    void Set(Sprite? sprite, Picture? picture)
    {
        (m_Image.Sprite, m_Image.Texture) = (sprite, picture);
        m_Image.Object.Active = sprite is not null || picture is not null;
        if (m_Empty is not null)
            m_Empty.Active = !m_Image.Object.Active;
    }
}
