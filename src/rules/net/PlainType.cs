using Quillmark.Documents;

namespace NetWork;

/// <summary>
/// Defines how values of a simple type are read, either from a stored document or from an <see cref="IDataObjectModifier"/>, and which
/// value is returned if there is none.
/// </summary>
sealed record PlainType<T>(string Name, PlainType<T>.Reader Read, Func<IDataObjectModifier, string, T> Overlay, Func<T> Neutral)
{
    public delegate bool Reader(in DocumentValue value, out T result);
}

/// <summary>The simple types that a stored document can contain.</summary>
static class PlainType
{
    public static readonly PlainType<int> Int = new("Int", (in DocumentValue value, out int result) => value.TryGet(out result), (overlay, key) => overlay.ForcedGetInt(key), () => default);
    public static readonly PlainType<uint> UInt = new("UInt", (in DocumentValue value, out uint result) => value.TryGet(out result), (overlay, key) => overlay.ForcedGetUInt(key), () => default);
    public static readonly PlainType<long> Long = new("Long", (in DocumentValue value, out long result) => value.TryGet(out result), (overlay, key) => overlay.ForcedGetLong(key), () => default);
    public static readonly PlainType<float> Float = new("Float", (in DocumentValue value, out float result) => value.TryGet(out result), (overlay, key) => overlay.ForcedGetFloat(key), () => default);
    public static readonly PlainType<double> Double = new("Double", (in DocumentValue value, out double result) => value.TryGet(out result), (overlay, key) => overlay.ForcedGetDouble(key), () => default);
    public static readonly PlainType<string> String = new("String", (in DocumentValue value, out string result) => value.TryGet(out result), (overlay, key) => overlay.ForcedGetString(key), () => "");
    public static readonly PlainType<bool> Bool = new("Bool", (in DocumentValue value, out bool result) => value.TryGet(out result), (overlay, key) => overlay.ForcedGetBool(key), () => default);
    public static readonly PlainType<DateTime> DateTime = new("DateTime", (in DocumentValue value, out DateTime result) => value.TryGet(out result), (overlay, key) => overlay.ForcedGetDateTime(key), () => System.DateTime.Now);
}
