namespace Quillmark.Backend;

/// <summary>Bytes of a link that are not what they should be.</summary>
public sealed class WireException(string message) : FormatException(message);
