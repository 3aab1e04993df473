namespace GameModel;

/// <summary>One run of the model: a queue of commands, each stepped until nobody on the field has work left.</summary>
public interface ITurn
{
    void PushCommand(ITurnCommand command);
    /// <summary>True when at least one iteration of any command did some work.</summary>
    bool Execute();
    ITurnContext_forCommands GetTurnContext();
}
