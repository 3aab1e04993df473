/// <summary>A scene that carries it starts with all input free.</summary>
public sealed class InputLock_unlockAll : Component
{
    protected override void OnStart() => InputLock.UnLockAll_all();
}
