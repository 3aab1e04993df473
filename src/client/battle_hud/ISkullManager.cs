using GameModel;

/// <summary>One side's row of skulls.</summary>
public interface ISkullManager
{
    void Init(ILogicEventManager evManager, KilledCards killedCards);
    void Show();
    void Hide();
    void ShowPatches();
    void HidePatches();
    void HidePatcherFast();
}
