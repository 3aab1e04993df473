namespace Deffered;

public interface IDefferedCallContainer
{
    void Push(IDefferedMethod callBack);
    void Call();
}
