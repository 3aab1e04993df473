namespace GameModel;

public interface ITurnCommand
{
    eTurnCommand GetCommandType();
    eServerLogicProfilerStage pr_ServerProfilerStage { get; }
    void InternalInit(IModelContext_forCommands modelContext);
    bool IsNeedToExecute();
    void Start();
    eTurnCommandResult Execute();
    void End();
}
