/// <summary>Tells for some seconds what a tapped card does and what its icons mean.</summary>
public interface IVCardInfoBubble
{
    bool pr_IsDestroyed { get; }
    void Init(SceneObject posMarker, IVCard card);

    /// <summary>A trap, a grave and the like.</summary>
    void Init(IVCell cell);
    void Destroy();
    void UpdateEffects();

    /// <summary>Stays for its full time once more.</summary>
    void Reinit();
}
