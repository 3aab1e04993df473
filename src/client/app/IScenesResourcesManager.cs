/// <summary>The scenes that hold what others show: pictures that must be there before a scene opens.</summary>
public interface IScenesResourcesManager
{
    /// <summary>Forgets everything, before all scenes are replaced.</summary>
    void Clear();

    /// <summary>Loaded once, never unloaded.</summary>
    void PushMandatoryResourceScene(string sceneName);

    /// <summary>Unloads what is not in the new set, then loads what is missing.</summary>
    void SetNeededResourceScenes(string[] sceneNames);

    bool pr_IsDone { get; }
    float pr_Progress { get; }
}
