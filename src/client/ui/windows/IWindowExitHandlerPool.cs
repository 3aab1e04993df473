public interface IWindowExitHandlerPool
{
    void Push(IWindowExitHandler handler);
    void Pop(IWindowExitHandler handler);
}
