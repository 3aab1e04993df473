using GameModel;

/// <summary>What lies behind the field, with both rows of skulls.</summary>
public interface IDifferentBackgoundsManager
{
    void Init(string roomId, ILogicEventManager evManager);

    /// <summary>Null before <see cref="Init"/>.</summary>
    ISkullManager? pr_PlayerSkulls { get; }
    ISkullManager? pr_OpponentSkulls { get; }
}
