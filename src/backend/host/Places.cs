using System.Net;
using System.Net.Sockets;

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

    /// <summary>Its address; with the newer kind of them each house has more than anybody can count, which begin alike.</summary>
    static string HouseOf(SocketLink link) =>
        IPAddress.TryParse(link.Address, out var address) && address is { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false }
            ? Convert.ToHexString(address.GetAddressBytes().AsSpan(0, 8)) : link.Address;

    public void Take(SocketLink link)
    {
        SocketLink? loser = null;
        var house = HouseOf(link);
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
        var house = HouseOf(link);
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
