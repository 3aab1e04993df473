public interface ITextHint
{
    void Init(float y, string textId, string text, SceneObject parent, Action<ITextHint>? onDestroyClbk);
    string pr_TextId { get; }
    void FastDestroy();
}
