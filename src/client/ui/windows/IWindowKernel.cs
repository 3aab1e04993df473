/// <summary>A window as its manager sees it.</summary>
public interface IWindowKernel
{
    eWindowMode pr_WindowMode { get; }
    SceneObject pr_Transform { get; }
    bool pr_IsWindowHidden { get; }
    string pr_OpenWindowSound { get; }
    string pr_CloseWindowSound { get; }
    IWindowAnimateHandler Animate(eWindowAnimationMode mode, float time);
    void OnAnimComplate(eWindowAnimationMode mode);
    void InitWindow();
    void DestroyImmediatly();
    void SetSiblingIndex(int index);
}
