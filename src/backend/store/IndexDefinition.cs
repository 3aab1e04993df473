namespace Quillmark.Backend;

/// <summary>An index over at most three columns; objects that lack one of them are not in it.</summary>
public sealed record IndexDefinition(string Name, params string[] Columns)
{
    /// <summary>Sorted from high to low by its last column, which is a number.</summary>
    public bool IsFalling { get; init; }

    /// <summary>Not for clients.</summary>
    public bool IsServerOnly { get; init; }

    internal string Signature => $"{string.Join(',', Columns)}{(IsFalling ? "-" : "")}";
}
