namespace Quillmark.Backend;

public sealed record TableDefinition(string Name, params IndexDefinition[] Indexes);
