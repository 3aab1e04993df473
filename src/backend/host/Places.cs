namespace Quillmark.Backend;

/// <summary>
/// For so many links from outside. When all are taken, the link gives way that was silent longest among those of the house
/// that has most: so nobody keeps others out, however many he opens.
/// </summary>
/// <param name="patience">Who was silent for less keeps his place, unless others come and his house has more than half.</param>
sealed class Places(int most, TimeSpan patience)
{
    readonly Dictionary<string, HashSet<SocketLink>> m_Links = [];
    int m_Count;

    public void Take(SocketLink link)
    {
        SocketLink? loser = null;
        var house = House.Of(link.Address);
        lock (m_Links)
        {
            if (!m_Links.TryGetValue(house, out var neighbours))
                m_Links.Add(house, neighbours = []);
            if (!neighbours.Add(link) || ++m_Count <= most)
                return;
            var crowd = m_Links.Values.MaxBy(static links => links.Count)!;
            loser = crowd.MinBy(static link => link.LastSign)!;
            if (loser.Silence < patience && (crowd == neighbours || crowd.Count <= most / 2))
                loser = link;
            Free(loser);
        }
        loser.Close();
    }

    public void Free(SocketLink link)
    {
        var house = House.Of(link.Address);
        lock (m_Links)
        {
            if (!m_Links.TryGetValue(house, out var neighbours) || !neighbours.Remove(link))
                return;
            m_Count--;
            if (neighbours.Count == 0)
                m_Links.Remove(house);
        }
    }
}
