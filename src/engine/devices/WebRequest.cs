using System.Text;

namespace Quillmark.Engine;

/// <summary>One request and, once done, its answer. Wait for it with <c>Wait.Until(() => request.IsDone)</c>.</summary>
public sealed class WebRequest
{
    internal WebRequest(string address) => Address = address;

    public string Address { get; }
    public bool IsDone { get; private set; }

    /// <summary>What went wrong; null when nothing did. The body may still say more.</summary>
    public string? Error { get; private set; }

    /// <summary>It came, but is no picture.</summary>
    public bool IsUnreadable { get; private set; }

    public byte[] Body { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Body);

    /// <summary>What was asked for as a picture, once it is there.</summary>
    public Picture? Picture { get; private set; }

    internal void Finish(string? error, byte[] body, Picture? picture, bool isUnreadable)
    {
        IsUnreadable = isUnreadable;
        Error = error;
        Body = body;
        Picture = picture;
        IsDone = true;
    }
}
