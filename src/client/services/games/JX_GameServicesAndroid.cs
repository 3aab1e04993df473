namespace JXGameServices;

/// <summary>
/// The player's account on the simulated gaming platform. Its id is stored on this device, so that the next start signs the player in
/// without asking.
/// </summary>
public sealed class JX_GameServicesAndroid(string playerPrefsPrefix, GamesPlatform platform) : IJXGameServices
{
    readonly string m_PPAccountKey = playerPrefsPrefix + "_GOOGLE_PLAY_ACCOUNT";
    dOnJXGameServicesConnectComplate? m_OnConnectionClbk;
    bool m_IsPending;

    public bool pr_IsConnected => pr_PPAccount.Length > 0 && platform.IsConnected;
    public string pr_Account => pr_PPAccount;

    string pr_PPAccount
    {
        get => Preferences.GetText(m_PPAccountKey);
        set
        {
            Preferences.SetText(m_PPAccountKey, value);
            Preferences.Flush();
        }
    }

    public void Init()
    {
        if (pr_PPAccount.Length > 0)
            platform.Connect(_ =>
            {
                // Signs out if this sign-in has failed, or if the player has signed out in the meantime. If he is already signing in again, the
                // result of the new sign-in counts.
                if (!m_IsPending && platform.PlayerId != pr_PPAccount)
                    Dicconnect();
            });
    }

    public void Connect(dOnJXGameServicesConnectComplate? clbk)
    {
        m_OnConnectionClbk += clbk;
        if (m_IsPending)
            return;
        m_IsPending = true;
        platform.Connect(isSuccess =>
        {
            var onConnection = m_OnConnectionClbk;
            (m_OnConnectionClbk, m_IsPending) = (null, false);
            pr_PPAccount = isSuccess ? platform.PlayerId : "";
            onConnection?.Invoke(isSuccess);
        });
    }

    public void Dicconnect()
    {
        pr_PPAccount = "";
        platform.ClearDefaultAccount();
    }
}
