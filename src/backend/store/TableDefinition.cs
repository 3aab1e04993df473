namespace Quillmark.Backend;

/// <summary>A table of the world's database, which stores documents by key.</summary>
public sealed record TableDefinition(string Name, params IndexDefinition[] Indexes);
