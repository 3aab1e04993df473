/// <summary>The player's portrait with his level, for pages that hide the header.</summary>
public sealed partial class AvatarPanel : LevelPanel<AvatarPanel>;
