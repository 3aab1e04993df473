using Quillmark.Engine;

/// <summary>A number that rises over the field and fades.</summary>
public abstract partial class FlyBase : Component;
