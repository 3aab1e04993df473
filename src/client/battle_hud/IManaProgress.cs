using Game;

/// <summary>The mana of one side, with its ultimate.</summary>
public interface IManaProgress
{
    /// <param name="onUltApp">Null where the ultimate is only shown.</param>
    void Init(IPlayerInfo playerInfo, Action? onUltApp);
}
