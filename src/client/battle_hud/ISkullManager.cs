/// <summary>One side's row of skulls.</summary>
public interface ISkullManager
{
    void Show();
    void Hide();
    void ShowPatches();
    void HidePatches();
    void HidePatcherFast();
}
