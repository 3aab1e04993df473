using Quillmark.Engine;

/// <summary>The way to another device begins: what is it?</summary>
public sealed class LinkDevice_ChoiceOS : Component
{
    public static void CreateWindow() => ComingSoon.Tell();
}
