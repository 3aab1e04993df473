/// <summary>Counts the turns that something lasts as its card's window does: without the one in which it begins, but with its last.</summary>
sealed class TurnsLeft
{
    int m_Further = -1;
    int m_Most;

    /// <param name="further">Turns after the present one; below 0 it isn't counted.</param>
    /// <param name="isNew">It begins in the present turn, and not before somebody came to look.</param>
    public int Count(int further, bool isNew)
    {
        if (further > m_Further)
            m_Most = isNew ? Math.Max(1, further) : further + 1;
        m_Further = further;
        return further < 0 ? further : Math.Min(further + 1, m_Most);
    }
}
