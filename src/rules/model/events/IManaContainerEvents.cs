namespace GameModel;

/// <summary>Changes of the players' mana. Listeners subscribe here.</summary>
public interface IManaContainerEvents
{
    event ManaContainerEvents.dManaValueOnSimulationStart? ev_ManaValueOnSimulationStart;
    event ManaContainerEvents.dOnCardIncMana? ev_OnCardIncMana;
    event ManaContainerEvents.dOnManaIsFull? ev_OnManaIsFull;
}

/// <summary>The raising side of <see cref="IManaContainerEvents"/>.</summary>
public interface IManaContainerEventsWrite
{
    void ManaValueOnSimulationStart(ePlayer player, float value, float maxManaCount);
    void OnCardIncMana(int cardId, ePlayer player, float incManaCount);
    void OnManaIsFull(ePlayer player, bool isFull);
}
