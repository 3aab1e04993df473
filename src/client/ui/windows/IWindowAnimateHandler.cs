public interface IWindowAnimateHandler
{
    bool pr_IsComplate { get; }
}
