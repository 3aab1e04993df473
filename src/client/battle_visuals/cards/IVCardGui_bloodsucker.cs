/// <summary>The row of behaviour icons on a card.</summary>
public interface IVCardGui_bloodsucker
{
    void UpdateBloodsuckerLiveSteps(eBloodsucker bloodsucker, int steps);
    void DestroyBloodsucker(eBloodsucker bloodsucker);
    void OnShowMana();
    void OnHideMana();
}
