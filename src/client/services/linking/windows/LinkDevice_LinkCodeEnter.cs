using NetWork;

/// <summary>Takes the code that the other device shows, and with it the game that is played there.</summary>
public sealed class LinkDevice_LinkCodeEnter : CodeEnterWindow
{
    public const string LOCK_MIGRATE = "LinkDevice_LinkCodeEnter_Migrate";

    const float PATIENCE = 12;

    readonly CoroutineInterpolator m_Patience;
    bool m_IsAnswered;

    public LinkDevice_LinkCodeEnter()
    {
        m_Patience = new(this);
        m_Patience.SetUnscaledTime();
    }

    protected override int MaxSymbolsCount => LinkCode.MAX_SYMBOLS_COUNT;

    public static void CreateWindow() => Window.Create<LinkDevice_LinkCodeEnter>(static w => w.Init());

    protected override string RemoveIncorrect(string text) => string.Concat(text.Where(LinkCode.Alphabet.Contains));
    protected override string Show(string code) => StringUtils.InsertDigitSpacing(code, 4, 1, true);
    protected override bool Test(string code) => LinkCodeAccountBinder.Inst?.Test(code) == true;

    protected override void Check(string code)
    {
        m_IsAnswered = false;
        m_Patience.Timer(PATIENCE, () => End("LINK_DEVICE_NO_ANSWER"));
        LinkCodeAccountBinder.Inst!.ProcLink(code, (isSuccess, profile) =>
        {
            if (m_IsAnswered || Object.IsRemoved)
                return;
            if (!isSuccess || profile is null || profile.pr_UserId == ProfileManager.Inst!.MyProf.pr_UserId)
            {
                End("LINK_DEVICE_WND_CODE_NOT_VALID");
                return;
            }
            LinkDevice_Confirm.CreateWindow(profile, isConfirm =>
            {
                if (isConfirm)
                    Migrate(profile.pr_UserId);
            });
            End("");
        });
    }

    void End(string hintId)
    {
        m_IsAnswered = true;
        m_Patience.Skip();
        Release(hintId);
        Get<Window>()!.CloseWindow();
    }

    static void Migrate(string anotherProfile)
    {
        if (LinkCodeAccountBinder.Binder is not { } binder)
            return;
        var wait = new AnswerWait(binder, LOCK_MIGRATE);
        // However late: the device has moved, and what is on the screen belongs to somebody else.
        binder.MigrateToAnotherProfile(anotherProfile, () =>
        {
            wait.End();
            LinkDevice_LinkingSuccessful.CreateWindow(ConcreteLoading.ReloadGame);
        });
    }

    [Template("LinkDevice_LinkCodeEnter")]
    static SceneObject Layout()
    {
        var self = Layout<LinkDevice_LinkCodeEnter>("LINK_DEVICE_CAPTION", "devices", "LINK_DEVICE_ENTER_INFO", "1abc 2def 3ghi 4jkm 5");
        // These codes are long.
        self.m_LinkCodeInput.Rect!.Width = 820;
        self.m_LinkCodeInput.Label.Size = self.m_LinkCodeInput.Placeholder!.Get<Label>()!.Size = 50;
        return self.Object;
    }
}
