namespace Quillmark.Backend;

/// <summary>What a client requests from the host. The numbers are part of the protocol.</summary>
enum RequestKind : byte
{
    Load = 1,
    LoadKeys,
    LoadOrCreate,
    Create,
    LoadRange,
    DeleteKeys,
    Save,
    ListRooms,
    RegisterEndpoint,

    /// <summary>A request to a simulated service, such as the store.</summary>
    Web,

    Logout,
}
