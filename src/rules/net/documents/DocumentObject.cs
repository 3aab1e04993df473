using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Quillmark.Documents;

/// <summary>An ordered map of typed values: one stored document, or a part of one.</summary>
public sealed class DocumentObject : IEnumerable<KeyValuePair<string, DocumentValue>>, IEquatable<DocumentObject>
{
    private readonly OrderedDictionary<string, DocumentValue> m_Values;

    public DocumentObject(int capacity = 0) => m_Values = new(capacity, StringComparer.Ordinal);

    /// <summary>Where the document is stored; null for parts and for new documents.</summary>
    public string? Table { get; private set; }
    public string? Key { get; private set; }

    /// <summary>The stored version that this copy was loaded at.</summary>
    public long Version { get; set; }

    /// <summary>Who saves it; null until it is stored.</summary>
    public IDocumentSaver? Saver { get; private set; }

    /// <summary>The wrapper that parents hand out for this part, made once.</summary>
    internal NetWork.PIODataObject? PartView { get; set; }

    public int Count => m_Values.Count;
    public IEnumerable<string> Keys => m_Values.Keys;

    /// <summary>Reading a missing key gives a value of kind None; replacing a value keeps its place.</summary>
    public DocumentValue this[string key]
    {
        get => m_Values.GetValueOrDefault(key);
        set
        {
            if (value.Kind == DocumentKind.None)
                throw new ArgumentException("a document holds no null");
            m_Values[key] = value;
        }
    }

    public void Attach(string table, string key, long version, IDocumentSaver? saver) =>
        (Table, Key, Version, Saver) = (table, key, version, saver);

    public void Add(string key, DocumentValue value) => this[key] = value;
    public bool Contains(string key) => m_Values.ContainsKey(key);
    public bool Remove(string key) => m_Values.Remove(key);
    public void Clear() => m_Values.Clear();

    internal bool TryAdd(string key, DocumentValue value) => m_Values.TryAdd(key, value);

    public int Get(string key, int defaultValue) => this[key].TryGet(out int value) ? value : defaultValue;
    public long Get(string key, long defaultValue) => this[key].TryGet(out long value) ? value : defaultValue;
    public float Get(string key, float defaultValue) => this[key].TryGet(out float value) ? value : defaultValue;
    public bool Get(string key, bool defaultValue) => this[key].TryGet(out bool value) ? value : defaultValue;
    public DateTime Get(string key, DateTime defaultValue) => this[key].TryGet(out DateTime value) ? value : defaultValue;

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public string? Get(string key, string? defaultValue) => this[key].TryGet(out string value) ? value : defaultValue;

    /// <summary>Equal when all values are; their order does not count.</summary>
    public bool Equals(DocumentObject? other) =>
        other is not null && Count == other.Count && m_Values.All(pair => other[pair.Key].Equals(pair.Value));

    public override bool Equals(object? obj) => Equals(obj as DocumentObject);
    public override int GetHashCode() => Count;
    public override string ToString() => DocumentJson.Write(this);

    public OrderedDictionary<string, DocumentValue>.Enumerator GetEnumerator() => m_Values.GetEnumerator();
    IEnumerator<KeyValuePair<string, DocumentValue>> IEnumerable<KeyValuePair<string, DocumentValue>>.GetEnumerator() => m_Values.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => m_Values.GetEnumerator();
}
