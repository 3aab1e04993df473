public interface IGameGuiController
{
    /// <summary>Fades everything around the field out.</summary>
    void HideGui();
}
