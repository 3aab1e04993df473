namespace Quillmark.Backend;

public enum FrameKind : byte
{
    /// <summary>First on every link.</summary>
    Login = 1,
    Request,
    Answer,
    OpenRoom,
    RoomMessage,
    CloseRoom,
}

/// <summary>One message of a link; the number is that of the request or the room.</summary>
public readonly record struct Frame(FrameKind Kind, uint Number, byte[] Body)
{
    /// <summary>More of the body: a document, which is large, is not copied behind the rest.</summary>
    public byte[]? Tail { get; init; }

    public int Length => Body.Length + (Tail?.Length ?? 0);

    public const int MaxBody = 9 << 20;

    /// <summary>Kind and number, after the length.</summary>
    internal const int HeadSize = 5;
}
