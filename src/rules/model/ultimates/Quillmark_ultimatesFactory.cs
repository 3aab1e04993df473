namespace GameModel;

/// <summary>The ultimates of this game.</summary>
public sealed partial class Quillmark_ultimatesFactory : UltimatesFactory
{
    protected override void Init()
    {
        InitUltimates();
    }

    partial void InitUltimates();
}
