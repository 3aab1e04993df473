namespace Quillmark.Engine;

/// <summary>A picture that came as pixels: downloaded, or made by the game.</summary>
public interface ITexture
{
    int Width { get; }
    int Height { get; }
}
