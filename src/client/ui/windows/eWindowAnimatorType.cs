public enum eWindowAnimatorType
{
    /// <summary>Grows and fades in, vanishes at once.</summary>
    DEFAULT = 0,

    /// <summary>Stands at once, fades out.</summary>
    UPGRADE = 1,

    WITHOUT_ANIM = 2,
}
