using Quillmark.Engine;

/// <summary>How the last season ended, and what becomes of ratings then.</summary>
public sealed partial class PrevSeasonWindow : Component
{
    public static void CreateWindow() => Window.Create<PrevSeasonWindow>(static w => w.Init());

    public void Init() { }
}
