namespace Quillmark.Documents;

public sealed class DocumentArray : List<DocumentValue>, IEquatable<DocumentArray>
{
    internal NetWork.PIODataArray? PartView { get; set; }

    /// <summary>The element, or a value of kind None when there is none.</summary>
    public DocumentValue At(int index) => (uint)index < (uint)Count ? this[index] : default;

    public bool Equals(DocumentArray? other) => other is not null && this.SequenceEqual(other);
    public override bool Equals(object? obj) => Equals(obj as DocumentArray);
    public override int GetHashCode() => Count;
    public override string ToString() => DocumentJson.Write(this);
}
