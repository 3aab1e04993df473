namespace Quillmark.Engine;

public sealed partial class SceneObject
{
    /// <summary>What the object shows, when that is all that the drawing order asks of it.</summary>
    internal Graphic? Graphic { get; private set; }

    /// <summary>True when it changes how its subtree is drawn, or shows more than one thing.</summary>
    internal bool HasLook { get; private set; }

    /// <summary>The last picture that it was in view for.</summary>
    internal int LastPicture { get; set; }

    /// <summary>Since when it waits for its drawings, with all below it; null once it is shown.</summary>
    internal TimeSpan? WaitsSince { get; set; }

    /// <summary>Some of them are still missing.</summary>
    internal bool IsIncomplete { get; set; }

    void NoticeDrawn()
    {
        Graphic = null;
        HasLook = false;
        foreach (var component in m_Components)
        {
            HasLook |= component is Canvas or SortingGroup or OpacityGroup or ClipRect || component is Graphic && Graphic is not null;
            Graphic ??= component as Graphic;
        }
    }
}
