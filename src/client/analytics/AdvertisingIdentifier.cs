public interface IAdvertisingIdentifier
{
    /// <summary>Empty when none is known.</summary>
    string pr_ID { get; }

    void Init(Action? clbk);
}

/// <summary>The id by which advertisers know a device. Desktops have none.</summary>
public sealed class AdvertisingIdentifier : IAdvertisingIdentifier
{
    public static IAdvertisingIdentifier Inst { get; } = new AdvertisingIdentifier();

    public string pr_ID => "";

    public void Init(Action? clbk) => clbk?.Invoke();
}
