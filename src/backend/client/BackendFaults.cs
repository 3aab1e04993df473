namespace Quillmark.Backend;

/// <summary>Makes the network and the host fail, for tests and the developer's panel.</summary>
public sealed class BackendFaults
{
    internal event Action? Cut;

    /// <summary>Rooms whose messages do not arrive.</summary>
    public HashSet<string> SilentRooms { get; } = [];

    /// <summary>Everything arrives this much later.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>The next save is answered as if the host’s disk were full.</summary>
    public bool FailsNextSave { get; set; }

    /// <summary>The next save is answered as if another copy had been saved.</summary>
    public bool StalesNextSave { get; set; }

    /// <summary>Breaks all links.</summary>
    public void CutLink() => Cut?.Invoke();
}
