using Clans;

/// <summary>Window in which a clan leader or co-leader changes the clan's settings. The name can't be changed.</summary>
public sealed class ClanSettingsWindow : ClanForm
{
    public delegate void dOnComplete(bool isChanged, sClanData newClanData);

    public Label m_ClanName = null!;

    sClanData m_ClanData;
    dOnComplete? m_Clbk;

    /// <param name="clbk">Gets false and the unchanged values if the player closes the window without saving.</param>
    public static void CreateWindow(sClanData clanData, dOnComplete? clbk) => Window.Create<ClanSettingsWindow>(w => w.Init(clanData, clbk));

    public void Init(sClanData clanData, dOnComplete? clbk)
    {
        (m_ClanData, m_Clbk) = (clanData, clbk);
        m_ClanName.Text = clanData.clanName;
        Fill(clanData);
    }

    public void OnSaveClick() => Close(true, GetData(m_ClanData.clanName));
    public void OnCloseClick() => Close(false, m_ClanData);

    void Close(bool isChanged, sClanData clanData)
    {
        Get<Window>()!.CloseWindow();
        m_Clbk?.Invoke(isChanged, clanData);
    }

    [Template("ClanSettingsWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<ClanSettingsWindow>(1110, 1280, "CLAN_SETTINGS_WIN_CAPTION", static w => w.OnCloseClick);
        Build(self, self.Object, 130, place => self.m_ClanName = UiParts.Text("Text", place, 64, 690, align: TextAlign.Left).Golden());
        GameButton.New("Save", GameButton.eLook.GREEN, 460, 164, self.Object, "CLAN_SETTINGS_WIN_SAVE").At(0, 130, 0.5f, 0).m_OnClick = self.OnSaveClick;
        return self.Object;
    }
}

/// <summary>Opens the window with the settings of the player's clan, and sends his changes to the clan.</summary>
public sealed class ClanSettingsWindow_behaviour
{
    public ClanSettingsWindow_behaviour(sClanData clanData)
    {
        var clan = MyClan;
        var (old, oldDescription) = (clan?.pr_Header, clan?.pr_ClanDescription);
        ClanSettingsWindow.CreateWindow(clanData, (isChanged, data) =>
        {
            if (!isChanged || clan is null || old is null)
                return;
            // Another leader may have changed the settings while the window was open. Only what this player has changed replaces them.
            clan.AskWhetherMember(isMember =>
            {
                if (!isMember)
                    return;
                var present = clan.pr_Settings;
                clan.ModifyHeader(Choose(data.description, oldDescription, present.pr_ClanDescription), Choose(data.clanType, old.pr_ClanType, present.pr_ClanType),
                    Choose(data.icon, old.pr_ClanIcon, present.pr_ClanIcon), Choose(data.trophies, old.pr_RatingForEnter, present.pr_MinRatingForEnter),
                    Choose(data.location, old.pr_Country, present.pr_Country), static _ => ClanRequest.TellIfForbidden(ClanMemberRoleEnumConvert.IsCanModifyClanSettings));
            });
        });
    }

    static T Choose<T>(T chosen, T? old, T present) => Equals(chosen, old) ? present : chosen;
}
