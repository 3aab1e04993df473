public interface IWindowAnimateHandler_internal
{
    void SetComplate();
}

public interface IWindowAnimateHandler
{
    bool pr_IsComplate { get; }
}

public sealed class WindowAnimateHandler : IWindowAnimateHandler, IWindowAnimateHandler_internal
{
    public bool pr_IsComplate { get; private set; }
    public void SetComplate() => pr_IsComplate = true;
}
