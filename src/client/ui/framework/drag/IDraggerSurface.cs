using System.Numerics;

public interface IDraggerSurface
{
    /// <summary>Lifts an object above its neighbours.</summary>
    void Push(SceneObject obj);

    /// <summary>Puts it back under its own parent; it stays where it is on the screen.</summary>
    void Pop(SceneObject obj);

    /// <summary>Where the pointer is in the world.</summary>
    bool CalcCursorPosition(PointerEvent? e, out Vector3 pos);
}
