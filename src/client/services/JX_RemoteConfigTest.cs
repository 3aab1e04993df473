/// <summary>Lists the values of the remote configuration. For developers.</summary>
public sealed class JX_RemoteConfigTest : DebugPanel
{
    protected override void OnPanel()
    {
        if (JX_RemoteConfig.Inst is not { } remote)
            return;
        Label("Keys:");
        foreach (var (key, value) in remote.pr_Values)
            Label($"{key}: {value}");
        Label($"Keys count: {remote.pr_Values.Count}");
        foreach (var line in remote.pr_Log.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            Label(line);
    }
}
