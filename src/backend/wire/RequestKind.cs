namespace Quillmark.Backend;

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
    Web,
    Logout,
}
