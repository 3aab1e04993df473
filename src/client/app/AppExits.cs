using NetWork;

/// <summary>The ways out that services take when the game cannot go on. Tests put their own in.</summary>
public static class AppExits
{
    public static Action ReloadGame { get; set; } = ConcreteLoading.ReloadGame;

    /// <summary>To the error scene, with its code and text.</summary>
    public static Action<eNetworkError, string> GoFromAnySceneToError { get; set; } = ConcreteLoading.GoFromAnySceneToError;
}
