using System.Collections;

/// <summary>
/// Keeps the player's hands off until an answer comes, and lets go by itself when that takes too long, when who waits is
/// gone, and with the scene.
/// </summary>
public sealed class InputHold
{
    /// <summary>Seconds. The longest wait is for a battle: its room stays open for 15, and who joins it tries for 10.</summary>
    public const double PATIENCE = 25;

    /// <summary>For what the player himself is asked, and for what he has paid.</summary>
    public const double NO_LIMIT = double.PositiveInfinity;

    readonly string m_LockId;
    readonly Scene m_Scene = Scenes.Active;

    /// <param name="onSilence">Called when the time is over.</param>
    /// <param name="owner">Who waits; else the game itself.</param>
    public InputHold(string lockId, InputLock.eBackground background = InputLock.eBackground.BACKGROUND_LOADING_ICON, double patience = PATIENCE,
        Action? onSilence = null, Component? owner = null)
    {
        m_LockId = lockId;
        InputLock.LockAll(lockId, background);
        // Who is gone already can't wait.
        if ((owner ?? InputLock.Keeper)?.Run(Wait(patience, onSilence)).IsRunning == false)
            Release();
    }

    public bool IsHeld { get; private set; } = true;

    /// <summary>False when it has let go already, or another scene is there or on its way: the answer comes too late.</summary>
    public bool Release()
    {
        if (!IsHeld)
            return false;
        IsHeld = false;
        // A later hold may have the same id.
        InputLock.UnLockAll(m_LockId);
        return Scenes.Active == m_Scene && !InputLock.IsGuiLockWith(SceneLoader.LOCK_ID);
    }

    IEnumerator Wait(double patience, Action? onSilence)
    {
        try
        {
            var end = Clock.Time + patience;
            // Somebody else frees all input when the game goes to its error screen.
            while (IsHeld && Scenes.Active == m_Scene && InputLock.IsGuiLockWith(m_LockId))
            {
                // The answer comes once the connection is back. Whoever could press first would ask for the same thing twice.
                if (InputLock.IsGuiLockWith(NoConnectionIcon.LOCK_ID))
                    end += Clock.FrameTime;
                else if (Clock.Time >= end)
                {
                    Release();
                    onSilence?.Invoke();
                }
                yield return null;
            }
        }
        finally
        {
            Release();
        }
    }
}
