/// <summary>What a view of the chat can do with the row that it stands in.</summary>
public interface IScrollView_forBehaviour
{
    void Show();

    /// <summary>The row folds up; those below it follow.</summary>
    void Hide();

    /// <summary>The row's full height from now on. It counts with the next <see cref="Show"/>.</summary>
    void UpdateModelSize(float size);

    /// <summary>In front of all rows, for what pops up over one of them.</summary>
    SceneObject pr_BubbleParent { get; }
}
