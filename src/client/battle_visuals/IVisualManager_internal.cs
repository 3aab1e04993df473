using System.Numerics;

/// <summary>What the views on the field ask of their manager.</summary>
public interface IVisualManager_internal
{
    void PlayScoreFly(Vector3 pos, int value, FlyBase.eColor color);
    void PlayDebuffAttackFly(Vector3 pos, int value, bool isBuff);
    void PlayBuffMana(Vector3 pos, int value, FlyBase.eColor color);

    /// <summary>Seconds that an iteration lasts in the frame being played.</summary>
    float pr_IterationTime { get; }
}
