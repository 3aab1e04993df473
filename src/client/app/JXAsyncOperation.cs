public static class JXAsyncOperation
{
    /// <summary>Loaded, perhaps still waiting for its release.</summary>
    public static bool IsDone(SceneOperation operation) => 0.9f - operation.Progress <= float.Epsilon;
}
