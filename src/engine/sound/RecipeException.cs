namespace Quillmark.Engine.Sound;

/// <summary>A recipe says something that the synthesiser does not understand.</summary>
public sealed class RecipeException(string place, string reason) : Exception($"{place}: {reason}");
