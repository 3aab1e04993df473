namespace Quillmark.Documents;

/// <summary>An array in a stored document.</summary>
public sealed class DocumentArray : List<DocumentValue>, IEquatable<DocumentArray>
{
    /// <summary>Cached wrapper for this array, so that each access returns the same one.</summary>
    internal NetWork.PIODataArray? PartView { get; set; }

    /// <summary>Returns the element at this index, or a value of kind None if there is none.</summary>
    public DocumentValue At(int index) => (uint)index < (uint)Count ? this[index] : default;

    public bool Equals(DocumentArray? other) => other is not null && this.SequenceEqual(other);
    public override bool Equals(object? obj) => Equals(obj as DocumentArray);
    public override int GetHashCode() => Count;
    public override string ToString() => DocumentJson.Write(this);
}
