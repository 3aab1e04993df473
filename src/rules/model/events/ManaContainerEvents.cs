namespace GameModel;

/// <summary>Changes of the players' mana.</summary>
public sealed class ManaContainerEvents : IManaContainerEvents, IManaContainerEventsWrite
{
    public delegate void dManaValueOnSimulationStart(ePlayer player, float value, float maxManaCount);
    public delegate void dOnCardIncMana(int cardId, ePlayer player, float incManaCount);
    public delegate void dOnManaIsFull(ePlayer player, bool isFull);

    public event dManaValueOnSimulationStart? ev_ManaValueOnSimulationStart;
    public event dOnCardIncMana? ev_OnCardIncMana;
    public event dOnManaIsFull? ev_OnManaIsFull;

    public void ManaValueOnSimulationStart(ePlayer player, float value, float maxManaCount) => ev_ManaValueOnSimulationStart?.Invoke(player, value, maxManaCount);
    public void OnCardIncMana(int cardId, ePlayer player, float incManaCount) => ev_OnCardIncMana?.Invoke(cardId, player, incManaCount);
    public void OnManaIsFull(ePlayer player, bool isFull) => ev_OnManaIsFull?.Invoke(player, isFull);
}
