using System.Numerics;

/// <summary>Holds a number back for some frames, so that blows falling together show one.</summary>
public interface IVCardBase_damageText
{
    void PlayScoreFly(Vector3 pos, int value, FlyBase.eColor color);
    void PlayBuffMana(Vector3 pos, int value, FlyBase.eColor color);
    void Drop();

    /// <summary>Without waiting any longer.</summary>
    void Fly(IVisualManager_internal visualManager);
    void OnLateFrame(IVisualManager_internal visualManager);
}
