public interface IWindowAnimateHandler_internal
{
    void SetComplate();
}
