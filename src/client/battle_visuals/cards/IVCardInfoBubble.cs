using Quillmark.Engine;

/// <summary>Tells for some seconds how a tapped card strikes.</summary>
public interface IVCardInfoBubble
{
    bool pr_IsDestroyed { get; }
    void Init(SceneObject posMarker, IVCard card);
    void Destroy();

    /// <summary>Stays for its full time once more.</summary>
    void Reinit();
}
