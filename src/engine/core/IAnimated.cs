namespace Quillmark.Engine;

/// <summary>An animated component. It is advanced once per frame, between OnFrame and OnLateFrame.</summary>
interface IAnimated
{
    void Animate(float frameTime);
}
