using JXAnalitics;

/// <summary>Reports to the analytics that the game has been loaded, as soon as the scene with this component opens.</summary>
public sealed class DisableLoadingAnalytic : Component
{
    protected override void OnEnabled() => JX_TestAnalytic.Inst.LoadingComplate();
}
