public sealed class WindowAnimateHandlerEmpty : IWindowAnimateHandler
{
    public bool pr_IsComplate => true;
}
