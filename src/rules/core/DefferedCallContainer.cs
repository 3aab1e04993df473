namespace Deffered;

/// <summary>A list of delayed calls.</summary>
public interface IDefferedCallContainer
{
    void Push(IDefferedMethod callBack);
    void Call();
}

/// <summary>The calls that one lock holds back.</summary>
public sealed class DefferedCallContainer(string lockId) : IDefferedCallContainer
{
    readonly List<IDefferedMethod> m_DefferedMethods = [];

    public string m_LockId { get; } = lockId;

    public void Push(IDefferedMethod callBack) => m_DefferedMethods.Add(callBack);

    public void Call()
    {
        foreach (var method in m_DefferedMethods)
            method.Call();
    }
}
