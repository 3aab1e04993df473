using System.Text.Json;
using NetWork;

/// <summary>The values that the backend's owner has set.</summary>
public sealed class RemoteValues : IRemoteValues
{
    public void Fetch(Action<IReadOnlyDictionary<string, string>?, string> done) => Web.Get(PIONetwork.NetConfig.LOCAL_SERVICES + "remote_config", answer =>
    {
        if (answer.Error is not null)
        {
            done(null, answer.Error);
            return;
        }
        try
        {
            done(JsonSerializer.Deserialize<Dictionary<string, string>>(answer.Text) ?? [], "");
        }
        catch (JsonException fault)
        {
            done(null, fault.Message);
        }
    });
}
