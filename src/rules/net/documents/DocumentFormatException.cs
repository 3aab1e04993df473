namespace Quillmark.Documents;

/// <summary>Bytes or text that are no document, or one beyond the limits.</summary>
public sealed class DocumentFormatException(string message, Exception? inner = null) : FormatException(message, inner);
