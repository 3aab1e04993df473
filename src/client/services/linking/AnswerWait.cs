using System.Collections;

/// <summary>Keeps all input waiting for one answer, but not for ever.</summary>
public sealed class AnswerWait
{
    const double PATIENCE = 12;

    readonly string m_LockId;
    bool m_IsOver;

    /// <param name="host">Should it end, nobody waits any more.</param>
    public AnswerWait(Component host, string lockId)
    {
        m_LockId = lockId;
        InputLock.LockAll(lockId, InputLock.eBackground.BACKGROUND_LOADING_ICON);
        host.Run(Wait());
    }

    /// <summary>False when the player has already been told that nobody answers.</summary>
    public bool End()
    {
        if (m_IsOver)
            return false;
        m_IsOver = true;
        InputLock.UnLockAll(m_LockId);
        return true;
    }

    public static void Tell(string textId) => TextHintsManager.Inst?.Create(0, textId, StringManager.GetInst().GetString(textId));

    IEnumerator Wait()
    {
        try
        {
            var end = Clock.Monotonic.TotalSeconds + PATIENCE;
            while (!m_IsOver && Clock.Monotonic.TotalSeconds < end)
                yield return null;
        }
        finally
        {
            // Somebody else has released it when the game has gone to its error screen.
            var isHeld = InputLock.IsGuiLockWith(m_LockId);
            if (End() && isHeld)
                Tell("LINK_DEVICE_NO_ANSWER");
        }
    }
}
