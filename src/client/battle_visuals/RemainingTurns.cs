/// <summary>
/// Converts the number of turns that the rules report for a card effect or a trap into the number that players see: the turn in
/// which it begins doesn't count, but the last one does.
/// </summary>
sealed class RemainingTurns
{
    int m_TurnsAfterThis = -1;
    int m_Max;

    /// <param name="turnsAfterThis">Number of turns after the current one; negative if there is no limit.</param>
    /// <param name="isNew">True if the card effect or trap begins in the current turn; false if it was already there when the client joined.</param>
    public int Count(int turnsAfterThis, bool isNew)
    {
        if (turnsAfterThis > m_TurnsAfterThis)
            m_Max = isNew ? Math.Max(1, turnsAfterThis) : turnsAfterThis + 1;
        m_TurnsAfterThis = turnsAfterThis;
        return turnsAfterThis < 0 ? turnsAfterThis : Math.Min(turnsAfterThis + 1, m_Max);
    }
}
