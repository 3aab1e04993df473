using JXAnalitics;

/// <summary>Marks the scene with which the start of the game has ended.</summary>
public sealed class DisableLoadingAnalytic : Component
{
    protected override void OnEnabled() => JX_TestAnalytic.Inst.LoadingComplate();
}
