using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>A link to one room, with typed messages.</summary>
public interface IRoomConnection
{
    void Send(string type, params DocumentValue[] args);
    void Disconnect();

    /// <summary>The room has not answered for so long. If nothing else has come either, the link is given up too, so that nobody waits for it once more.</summary>
    void ReportSilence(TimeSpan silence);

    /// <summary>For who waits for the room's words: it stands still while something long is on the line before them.</summary>
    TimeSpan Time { get; }

    event Action<string, DocumentValue[]>? Message;

    /// <summary>Comes last and once, also after an own disconnect.</summary>
    event Action? Disconnected;
}
