namespace GameModel;

/// <summary>A player's special power while it strikes.</summary>
public interface IUltimate
{
    void Init(IModelContextWrite modelContext);
    eTurnCommandResult TryToDoSomething();
    eUltimate pr_Type { get; }
}
