using Quillmark.Engine;

/// <summary>The profile window's second tab: news from the game's makers, and below them notices from clans and friends.</summary>
public sealed partial class PlayerProfileWindow_inbox : Component;
