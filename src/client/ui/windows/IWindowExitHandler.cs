/// <summary>Something that the back key closes.</summary>
public interface IWindowExitHandler
{
    void SendClose();
}
