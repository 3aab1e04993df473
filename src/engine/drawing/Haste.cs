namespace Quillmark.Engine;

/// <summary>When pixels are wanted: at once, in their turn, or when there is nothing else to do.</summary>
public enum Haste { Now, Soon, Idle }
