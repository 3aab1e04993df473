namespace GameModel;

/// <summary>The use of ultimates and the places they aim at. Listeners subscribe here.</summary>
public interface IUltimatesEvents
{
    event UltimatesEvents.dOnStartUltimate? ev_OnStartUltimate;
    event UltimatesEvents.dOnEndUltimate? ev_OnEndUltimate;
    event UltimatesEvents.dOnStartAttack? ev_OnStartAttack;
    event UltimatesEvents.dOnPoisonSpikesFlyToPos? ev_OnPoisonSpikesFlyToPos;
    event UltimatesEvents.dOnMineFlyToPos? ev_OnMineFlyToPos;
    event UltimatesEvents.dOnHavenWrathAttackToPos? ev_OnHavenWrathAttackToPos;
    event UltimatesEvents.dOnStartMeteorRain? ev_OnStartMeteorRain;
    event UltimatesEvents.dOnMeteorRainAttack? ev_OnMeteorRainAttack;
}

/// <summary>The raising side of <see cref="IUltimatesEvents"/>.</summary>
public interface IUltimatesEventsWrite
{
    void OnStartUltimate(ePlayer player, eUltimate ult);
    void OnEndUltimate(ePlayer player, eUltimate ult);
    void OnStartAttack(ePlayer player);
    void OnPoisonSpikesFlyToPos(ePlayer player, sPos pos);
    void OnMineFlyToPos(ePlayer player, sPos pos);
    void OnHavenWrathAttackToPos(ePlayer player, sPos pos);
    void OnStartMeteorRain();
    void OnMeteorRainAttack(ePlayer player, sPos pos, int moveIterationsCount);
}
