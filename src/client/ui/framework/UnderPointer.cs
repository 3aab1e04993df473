public static class UnderPointer
{
    /// <summary>The pointer is over the object or a part of it, whatever lies in front.</summary>
    public static bool IsUnderPointer(this SceneObject self)
    {
        foreach (var element in Pointer.ElementsNow())
            for (var at = element; at is not null; at = at.Parent)
                if (at == self)
                    return true;
        return false;
    }
}
