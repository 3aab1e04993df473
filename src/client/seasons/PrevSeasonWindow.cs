using Quillmark.Engine;

/// <summary>Explains what becomes of ratings when a season ends.</summary>
public sealed partial class PrevSeasonWindow : Component
{
    public static void CreateWindow() => Window.Create<PrevSeasonWindow>(static w => w.Init());

    public void Init() { }
}
