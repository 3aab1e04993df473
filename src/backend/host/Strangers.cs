namespace Quillmark.Backend;

/// <summary>Links that have not logged in yet. Of too many the oldest gives way: whoever means to play logs in at once.</summary>
sealed class Strangers
{
    const int Most = 500;

    readonly List<ILink> m_Links = [];

    public void Add(ILink link)
    {
        ILink? oldest = null;
        lock (m_Links)
        {
            m_Links.Add(link);
            if (m_Links.Count > Most)
                (oldest, _) = (m_Links[0], m_Links.Remove(m_Links[0]));
        }
        oldest?.Close();
    }

    public void Remove(ILink link)
    {
        lock (m_Links)
            m_Links.Remove(link);
    }
}
