/// <summary>Tells whether the pointer is over an object.</summary>
public static class PointerExtensions
{
    /// <summary>True if the pointer is over the object or one of its children, even if another element covers it.</summary>
    public static bool IsUnderPointer(this SceneObject self)
    {
        foreach (var element in Pointer.ElementsNow())
            for (var at = element; at is not null; at = at.Parent)
                if (at == self)
                    return true;
        return false;
    }
}
