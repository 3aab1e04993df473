namespace JXAnalitics;

/// <summary>A key or a receipt: the service gets it, but no file may hold it.</summary>
public sealed record Secret(string? Value)
{
    public override string ToString() => string.IsNullOrEmpty(Value) ? "" : "***";
}
