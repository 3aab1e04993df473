namespace RC4;

/// <summary>Thrown by <see cref="Rc4"/> if the key is empty.</summary>
public sealed class KeyNotSetException : Exception
{
    public KeyNotSetException() { }
    public KeyNotSetException(string message) : base(message) { }
    public KeyNotSetException(string message, Exception innerException) : base(message, innerException) { }
}
