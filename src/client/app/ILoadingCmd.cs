/// <summary>A piece of work of the loading scene.</summary>
public interface ILoadingCmd
{
    /// <summary>What the loading screen says meanwhile.</summary>
    string GetName();

    void Exec(ILoading loadingManager);
}
