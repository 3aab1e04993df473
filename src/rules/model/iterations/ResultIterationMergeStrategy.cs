namespace GameModel;

/// <summary>Combines the results of several objects: SOME_WORK if at least one of them returned this, otherwise DO_NOTHING.</summary>
public static class ResultIterationMergeStrategy
{
    public static eTurnCommandResult Merge(eTurnCommandResult[]? values) =>
        values is not null && values.Contains(eTurnCommandResult.SOME_WORK) ? eTurnCommandResult.SOME_WORK : eTurnCommandResult.DO_NOTHING;

    public static eTurnCommandResult Merge(eTurnCommandResult first, eTurnCommandResult second) =>
        first == eTurnCommandResult.SOME_WORK ? first : second;
}
