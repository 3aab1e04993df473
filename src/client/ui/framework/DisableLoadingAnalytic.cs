using JXAnalitics;

/// <summary>Reports to analytics that the loading of the game has ended. This happens when the scene with this component opens.</summary>
public sealed class DisableLoadingAnalytic : Component
{
    protected override void OnEnabled() => JX_TestAnalytic.Inst.LoadingComplate();
}
