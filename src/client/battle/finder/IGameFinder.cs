namespace Game;

/// <summary>A battle that is being looked for or prepared.</summary>
public interface IGameFinder
{
    /// <summary>Asks for an end; a battle that is already found may still come.</summary>
    void Cancel(Action? onCancelClbk);
    bool IsCancel { get; }
}
