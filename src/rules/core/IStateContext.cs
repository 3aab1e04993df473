namespace PatternState;

/// <summary>Marks what all states of one machine share.</summary>
public interface IStateContext;
