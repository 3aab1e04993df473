/// <summary>How many turns a cell has left.</summary>
public interface ICellLiveSteps_gui
{
    void UpdateLiveSteps(int steps, bool isYou);
    void Hide();
}
