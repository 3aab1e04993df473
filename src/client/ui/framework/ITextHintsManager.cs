public interface ITextHintsManager
{
    /// <summary>Shows a hint at this height in place of an earlier one with the same id.</summary>
    void Create(float y, string textId, string text);
}
