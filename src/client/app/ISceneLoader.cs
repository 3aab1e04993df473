/// <summary>The way from one scene to another.</summary>
public interface ISceneLoader
{
    /// <summary>Loads the scene beside the current one, which it then replaces. One load runs at a time.</summary>
    ISceneLoaderObj LoadScene(string sceneName);

    /// <summary>Replaces all scenes at once; after a load that runs.</summary>
    void LoadSceneSync(string sceneName, Action? beforeLoadingClbk);

    string pr_CurrentSceneName { get; }
    Scene pr_CurrentScene { get; }
}

public interface ISceneLoaderObj
{
    float pr_Progress { get; }
}
