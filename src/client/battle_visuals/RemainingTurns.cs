/// <summary>
/// Calculates the number of remaining turns that players see for a card effect or a trap. It includes the current turn, unless the card
/// effect or trap has only begun in this turn. The rules never count the current turn.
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
