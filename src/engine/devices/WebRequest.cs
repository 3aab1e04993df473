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

    public byte[] Body { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Body);

    internal void Finish(string? error, byte[] body)
    {
        Error = error;
        Body = body;
        IsDone = true;
    }
}
