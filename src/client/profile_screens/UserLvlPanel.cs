/// <summary>The level at the upper edge, where experience flies to.</summary>
public sealed class UserLvlPanel : LevelPanel<UserLvlPanel>;
