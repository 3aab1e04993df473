/// <summary>Where remotely set values come from.</summary>
public interface IRemoteValues
{
    /// <summary>Answers with null, and why, when they can't be had now.</summary>
    void Fetch(Action<IReadOnlyDictionary<string, string>?, string> done);
}
