namespace Deffered;

public interface IDefferedCallInternal
{
    IDefferedCall GetIIDefferedCall();

    /// <summary>While true, callers push their call instead of doing the work.</summary>
    bool IsLock();

    void Push(IDefferedMethod callBack);
}
