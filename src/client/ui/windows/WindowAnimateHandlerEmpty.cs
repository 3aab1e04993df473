/// <summary>Stands for an animation that has already ended. Used for windows that open or close without one.</summary>
public sealed class WindowAnimateHandlerEmpty : IWindowAnimateHandler
{
    public bool pr_IsComplate => true;
}
