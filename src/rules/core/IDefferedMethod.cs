namespace Deffered;

public interface IDefferedMethod
{
    void Call();
}
