public enum eCardsDragLightMode
{
    OFF = 0,

    /// <summary>Would take the place of the dragged card.</summary>
    SMALL = 1,

    /// <summary>Dragged or selected.</summary>
    LARGE = 2,
}
