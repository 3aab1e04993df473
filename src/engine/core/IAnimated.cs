namespace Quillmark.Engine;

/// <summary>Moves in the animation step of the frame, after tasks and before the late callbacks.</summary>
interface IAnimated
{
    void Animate(float frameTime);
}
