namespace JXGameServices;

public delegate void dOnJXGameServicesConnectComplate(bool isSuccess);

/// <summary>The player's account for all games of the platform.</summary>
public interface IJXGameServices
{
    /// <summary>Signs in again without a word, if the player was signed in.</summary>
    void Init();

    /// <summary>Asks the player if need be. Whoever asks meanwhile gets the same answer.</summary>
    void Connect(dOnJXGameServicesConnectComplate? clbk);

    void Dicconnect();
    bool pr_IsConnected { get; }

    /// <summary>Empty when signed out.</summary>
    string pr_Account { get; }
}
