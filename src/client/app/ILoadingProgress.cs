public interface ILoadingProgress
{
    /// <summary>Up to 1; no number while no part has a weight.</summary>
    float pr_GlobalProgress { get; }

    ILoadingProgressObj CreateLoadingPart(float weight);
}

/// <summary>One command's share of the loading bar.</summary>
public interface ILoadingProgressObj
{
    float pr_Progress { get; set; }
    void ChangeToSceneLoadingBehaviour(ISceneLoaderObj sceneLoaderObj);
    void ChangeToSceneResourcesBehaviour();
}
