using Quillmark.Documents;

namespace Quillmark.Backend;

public sealed record RoomRecord(string Id, string Type, Dictionary<string, string> RoomData);

public sealed record WebAnswer(int Status, string Body);

/// <summary>
/// One login. Every request ends once. When the link breaks, rooms are lost, while database requests wait and are sent
/// again.
/// </summary>
public interface IBackendClient
{
    string UserId { get; }
    void Logout();

    /// <summary>Nothing can be asked any more.</summary>
    bool IsLoggedOut { get; }

    void RegisterEndpoint(string type, string id);

    void CreateJoinRoom(string id, string type, bool isVisible, IReadOnlyDictionary<string, string> roomData,
        IReadOnlyDictionary<string, string> joinData, Action<Answer<IRoomConnection>> done);
    void JoinRoom(string id, IReadOnlyDictionary<string, string> joinData, Action<Answer<IRoomConnection>> done);

    /// <summary>Visible rooms that match every criterion, oldest first.</summary>
    void ListRooms(string type, IReadOnlyDictionary<string, string> criteria, int limit, int offset, Action<Answer<RoomRecord[]>> done);

    /// <summary>Null when there is no such object.</summary>
    void Load(string table, string key, Action<Answer<DocumentObject>> done);

    /// <summary>In the order of the keys, with nulls.</summary>
    void LoadKeys(string table, IReadOnlyList<string> keys, Action<Answer<DocumentObject?[]>> done);

    void LoadOrCreate(string table, string key, Action<Answer<DocumentObject>> done);

    /// <summary>Gives the stored object, which is another one when the key was taken.</summary>
    void Create(string table, string key, DocumentObject content, Action<Answer<DocumentObject>> done);

    /// <summary>The path fixes the first columns; start and stop bound the next one, inclusive; a None is open.</summary>
    void LoadRange(string table, string index, IReadOnlyList<DocumentValue> path, DocumentValue start, DocumentValue stop, int limit,
        Action<Answer<DocumentObject[]>> done);

    /// <summary>Deleting what does not exist succeeds.</summary>
    void DeleteKeys(string table, IReadOnlyList<string> keys, Action<BackendError?> done);

    /// <summary>Stores a loaded or created object, unless another copy was saved since.</summary>
    void Save(DocumentObject document, Action<BackendError?> done);

    void Web(string method, string path, IReadOnlyDictionary<string, string> form, Action<Answer<WebAnswer>> done);
}
