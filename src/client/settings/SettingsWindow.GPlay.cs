using System.Collections;
using JXAnalitics;
using JXGameServices;
using NetWork;
using ProfSocialId;

partial class SettingsWindow
{
    const string GPLAY_LOCK = "SettingsWindow_GPlayBtnConnect";
    const string LOGIN_FAILED = "SETTINGS_LOGIN_FAILED";

    /// <summary>Seconds for finding, or changing, the profile that holds an account.</summary>
    const double PATIENCE = 20;

    /// <summary>Answers to an attempt that was given up are of no use any more.</summary>
    int m_GPlayRun;

    static IJXGameServices GameServices => JX_GameServicesManager.Inst!.pr_GameServices;
    static IProfileSocialIdManager SocialIds => ProfileSocialIdManager.Inst!;

    public void UpdateGPlayState()
    {
        m_GPlayWaiting.Active = false;
        m_GPlayButtonsSwitcher.EnableButton(JX_GameServicesManager.Inst?.pr_GameServices.pr_IsConnected == true ? m_GPlayConnectedBtn : m_GPlayDisconnectedBtn);
    }

    public void OnGPlayBtnDisconnectClick()
    {
        GameServices.Dicconnect();
        UpdateGPlayState();
    }

    /// <summary>Signs in, and ties the account to the profile, or the player to the profile that has it already.</summary>
    public void OnGPlayBtnConnectClick()
    {
        Dev2DevWriter.Inst?.GooglePlayTap();
        var run = BeginGPlay(hasPatience: false);
        GameServices.Connect(isSuccess =>
        {
            if (run != m_GPlayRun)
                return;
            if (!isSuccess)
            {
                EndGPlay();
                return;
            }
            JX_AnaliticsWriter.Inst.JoinGameService();
            Dev2DevWriter.Inst?.GooglePlayConnect();
            run = BeginGPlay();
            SocialIds.FindSocialId(GameServices.pr_Account, result =>
            {
                if (run == m_GPlayRun)
                    OnSocialIdFound(result);
            });
        });
    }

    void OnSocialIdFound(IProfileSocialIdFindResult found)
    {
        var run = m_GPlayRun;
        var account = GameServices.pr_Account;
        switch (found.pr_State)
        {
            case eProfileSocialIdFindResult.NOT_FOUND:
                SocialIds.WriteSocialIdToMyProfile(Profile, account, () =>
                {
                    if (run == m_GPlayRun)
                        EndGPlay();
                });
                break;
            case eProfileSocialIdFindResult.FOUND_ON_MY_PROFILE:
                SocialIds.MarkAsCurrentSocialId(account);
                EndGPlay();
                break;
            default:
                ProfileManager.Inst!.LoadOtherProfile(found.pr_AnotheProfile, (isSuccess, other) =>
                {
                    if (run == m_GPlayRun)
                        AskForOtherProfile(account, isSuccess ? other : null);
                });
                break;
        }
    }

    void AskForOtherProfile(string account, IProfile? other)
    {
        if (other is null)
        {
            Fail();
            return;
        }
        EndGPlay();
        LostAccountAlertWindow.CreateWindow(other.pr_User.pr_UserName, other.pr_User.pr_UserLevel.pr_Value, isYes =>
        {
            if (!isYes)
            {
                GameServices.Dicconnect();
                EndGPlay();
                return;
            }
            BeginGPlay();
            // However late it comes: this device then belongs to the other profile.
            SocialIds.MigrateToAnotherAndMarkAsWorkedSocialId(account, other.pr_UserId, Net.GetInst()!, () =>
            {
                EndGPlay();
                ConcreteLoading.ReloadGame();
            });
        });
    }

    int BeginGPlay(bool hasPatience = true)
    {
        InputLock.LockAll(GPLAY_LOCK, InputLock.eBackground.BACKGROUND);
        ShowWaiting(m_GPlayButtonsSwitcher, m_GPlayWaiting);
        if (hasPatience)
            Run(GiveUp(m_GPlayRun + 1));
        return ++m_GPlayRun;
    }

    void EndGPlay()
    {
        m_GPlayRun++;
        InputLock.UnLockAll(GPLAY_LOCK);
        if (!Object.IsRemoved)
            UpdateGPlayState();
    }

    IEnumerator GiveUp(int run)
    {
        yield return Wait.Seconds(PATIENCE);
        if (run == m_GPlayRun)
            Fail();
    }

    /// <summary>An account that is not tied to this profile must not look as if it were.</summary>
    void Fail()
    {
        GameServices.Dicconnect();
        EndGPlay();
        TextHintsManager.Inst?.Create(0, LOGIN_FAILED, StringManager.GetInst().GetString(LOGIN_FAILED));
    }
}
