namespace ZORIZ;

/// <summary>A seedable source of random numbers whose whole state is two words.</summary>
public interface IJXSimpleRandom
{
    /// <summary>A word of 0 leaves that half as it is.</summary>
    void SetSeed(uint u, uint v);

    uint GetUint();

    /// <summary>A number below max; 0 without a step when max is 0.</summary>
    uint GetUint_max(uint max);

    uint GetU();
    uint GetV();
    IJXSimpleRandom CloneMe();
}
