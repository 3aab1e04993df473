public interface IWindowManager
{
    void RegisterWindow(IWindowKernel window);
    void UnregisterWindow(IWindowKernel window);

    /// <summary>True while any window is open, waits or moves. Who opens something unasked waits for false.</summary>
    bool IsBusy();

    /// <summary>A copy of the template below the manager.</summary>
    T Instantiate<T>(T template) where T : Component;

    SceneObject pr_SelfTransform { get; }
}
