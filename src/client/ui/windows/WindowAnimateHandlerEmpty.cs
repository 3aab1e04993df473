/// <summary>Used for windows that appear or disappear without an animation.</summary>
public sealed class WindowAnimateHandlerEmpty : IWindowAnimateHandler
{
    public bool pr_IsComplate => true;
}
