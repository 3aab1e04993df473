namespace GameModel;

/// <summary>The use of ultimates and the places they aim at.</summary>
public sealed class UltimatesEvents : IUltimatesEvents, IUltimatesEventsWrite
{
    public delegate void dOnStartUltimate(ePlayer player, eUltimate ult);
    public delegate void dOnEndUltimate(ePlayer player, eUltimate ult);
    public delegate void dOnStartAttack(ePlayer player);
    public delegate void dOnPoisonSpikesFlyToPos(ePlayer player, sPos pos);
    public delegate void dOnMineFlyToPos(ePlayer player, sPos pos);
    public delegate void dOnHavenWrathAttackToPos(ePlayer player, sPos pos);
    public delegate void dOnStartMeteorRain();
    public delegate void dOnMeteorRainAttack(ePlayer player, sPos pos, int moveIterationsCount);

    public event dOnStartUltimate? ev_OnStartUltimate;
    public event dOnEndUltimate? ev_OnEndUltimate;
    public event dOnStartAttack? ev_OnStartAttack;
    public event dOnPoisonSpikesFlyToPos? ev_OnPoisonSpikesFlyToPos;
    public event dOnMineFlyToPos? ev_OnMineFlyToPos;
    public event dOnHavenWrathAttackToPos? ev_OnHavenWrathAttackToPos;
    public event dOnStartMeteorRain? ev_OnStartMeteorRain;
    public event dOnMeteorRainAttack? ev_OnMeteorRainAttack;

    public void OnStartUltimate(ePlayer player, eUltimate ult) => ev_OnStartUltimate?.Invoke(player, ult);
    public void OnEndUltimate(ePlayer player, eUltimate ult) => ev_OnEndUltimate?.Invoke(player, ult);
    public void OnStartAttack(ePlayer player) => ev_OnStartAttack?.Invoke(player);
    public void OnPoisonSpikesFlyToPos(ePlayer player, sPos pos) => ev_OnPoisonSpikesFlyToPos?.Invoke(player, pos);
    public void OnMineFlyToPos(ePlayer player, sPos pos) => ev_OnMineFlyToPos?.Invoke(player, pos);
    public void OnHavenWrathAttackToPos(ePlayer player, sPos pos) => ev_OnHavenWrathAttackToPos?.Invoke(player, pos);
    public void OnStartMeteorRain() => ev_OnStartMeteorRain?.Invoke();
    public void OnMeteorRainAttack(ePlayer player, sPos pos, int moveIterationsCount) => ev_OnMeteorRainAttack?.Invoke(player, pos, moveIterationsCount);
}
