namespace RC4;

public sealed class KeyNotSetException : Exception
{
    public KeyNotSetException() { }
    public KeyNotSetException(string message) : base(message) { }
    public KeyNotSetException(string message, Exception innerException) : base(message, innerException) { }
}
