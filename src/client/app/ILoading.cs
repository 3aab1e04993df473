/// <summary>What a running command finds in the loading scene.</summary>
public interface ILoading
{
    /// <summary>Puts the command behind everything that is queued.</summary>
    void PushCommand(ILoadingCmd cmd);

    void ClearLoadingQueue();
    void AddCommadnDescription(string description);

    /// <summary>Runs tasks that end with the loading scene.</summary>
    ICoroutineManager GetCoroutineManager();

    ILoadingProgress GetLoadingProgress();
    void OnCommandComplete(ILoadingCmd cmd);
}
