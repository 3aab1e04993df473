namespace JXGameServices;

public interface IJXGameServices
{
    /// <summary>Signs in without a word, if the player has done so before.</summary>
    void Init();

    bool pr_IsConnected { get; }
}

public interface IJX_GameServicesManager
{
    IJXGameServices pr_GameServices { get; }
}

/// <summary>The platform's game services. The desktop has none.</summary>
public sealed class JX_GameServicesManager : IJX_GameServicesManager, IJXGameServices
{
    public static IJX_GameServicesManager Inst { get; } = new JX_GameServicesManager();

    public IJXGameServices pr_GameServices => this;

    public bool pr_IsConnected => false;

    public void Init() { }
}
