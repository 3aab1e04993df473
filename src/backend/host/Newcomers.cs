namespace Quillmark.Backend;

/// <summary>
/// How many new players may come from one address: a school in its first lesson, but nobody who invents them without end, as
/// each may fill his part of the disk.
/// </summary>
sealed class Newcomers(Loop loop)
{
    const int AtOnce = 100, MaxAddresses = 10_000;

    static readonly TimeSpan s_Each = TimeSpan.FromSeconds(30);

    readonly Dictionary<string, Allowance> m_Addresses = [];

    public bool TryLetIn(string address)
    {
        if (address == MemoryLink.Here)
            return true;
        var house = House.Of(address);
        if (!m_Addresses.TryGetValue(house, out var allowance))
        {
            if (m_Addresses.Count >= MaxAddresses)
                m_Addresses.Clear();
            m_Addresses[house] = allowance = new(AtOnce, s_Each);
        }
        return allowance.Take(loop.Now, 1) == 1;
    }
}
