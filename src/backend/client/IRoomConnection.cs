using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>A link to one room, with typed messages.</summary>
public interface IRoomConnection
{
    void Send(string type, params DocumentValue[] args);
    void Disconnect();

    event Action<string, DocumentValue[]>? Message;

    /// <summary>Comes last and once, also after an own disconnect.</summary>
    event Action? Disconnected;
}
