/// <summary>Tells when the game goes to the background (true) and when it comes back.</summary>
public interface IGameFocusTracer
{
    event Action<bool>? ev_OnApplicationPause;
}
