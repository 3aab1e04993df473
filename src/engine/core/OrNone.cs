namespace Quillmark.Engine;

/// <summary>Something that outlives its own removal as a mere reference.</summary>
public interface IRemovable
{
    bool IsRemoved { get; }
}

public static class OrNoneExtension
{
    /// <summary>Null for null and for what was removed. Works through interfaces, which an overloaded == does not.</summary>
    public static T? OrNone<T>(this T? reference) where T : class =>
        reference is IRemovable { IsRemoved: true } ? null : reference;
}
