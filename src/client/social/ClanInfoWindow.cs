/// <summary>Finds the clan that the window tells about.</summary>
public interface IClanInfoBehaviour;

/// <inheritdoc cref="IClanInfoBehaviour"/>
public sealed class ClanInfoWindow_behaviour : IClanInfoBehaviour
{
    public ClanInfoWindow_behaviour(ICoroutineManager coroutineManager, string clanId) { }
}

/// <summary>All about one clan. It can't be shown yet.</summary>
public static class ClanInfoWindow
{
    public static void CreateWindow(IClanInfoBehaviour behaviour) => ComingSoon.Tell();
}
