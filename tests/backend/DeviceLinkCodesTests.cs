namespace Quillmark.Tests.Backend;

/// <summary>Tests of the codes with which players move another device to their account.</summary>
public sealed class DeviceLinkCodesTests : IDisposable
{
    readonly TestWorld m_World = new();

    public void Dispose() => m_World.Dispose();

    /// <summary>The game on one device. It is logged in, and in its player's lobby.</summary>
    sealed class Device
    {
        readonly TestWorld m_World;
        readonly string m_Udid;
        RoomClient m_Lobby;

        public string UserId { get; private set; }
        public string AuthCode { get; private set; }

        public Device(TestWorld world, string udid)
        {
            (m_World, m_Udid) = (world, udid);
            (m_Lobby, UserId, AuthCode) = (null!, "", "");
            Start();
        }

        public IReadOnlyList<NetError> Errors => m_Lobby.Errors;

        public void Start()
        {
            (UserId, _, AuthCode) = m_World.Register(m_Udid);
            var client = m_World.Login(UserId, AuthCode);
            m_Lobby = new RoomClient(m_World.Get<IRoomConnection>(done => client.CreateJoinRoom(UserId, RoomTypes.LOBBY, true, RoomClient.NoData, RoomClient.NoData, done)));
            m_World.Run();
        }

        public (string Code, int Seconds) GenerateCode()
        {
            var answer = Ask<LinkCodeGenerateWorker.eKey>(eLobbyWorkerKey.LINK_CODE_GENERATE, static _ => { });
            Expect.True(answer.GetBool(LinkCodeGenerateWorker.eKey.IS_SUCCESS));
            return (answer.GetString(LinkCodeGenerateWorker.eKey.LINK_CODE), answer.GetInt(LinkCodeGenerateWorker.eKey.REMAINING_TIME_S));
        }

        public (LinkCodeProcWorker.eLinkTestResult Result, string UserId) EnterCode(string code)
        {
            var answer = Ask<LinkCodeProcWorker.eKey>(eLobbyWorkerKey.LINK_CODE_PROC, request => request.Set(LinkCodeProcWorker.eKey.LINK_CODE, code));
            return (answer.GetEnum<LinkCodeProcWorker.eLinkTestResult>(LinkCodeProcWorker.eKey.LINK_TEST_RESULT), answer.GetString(LinkCodeProcWorker.eKey.USER_ID));
        }

        public bool Migrate(string userId) => Ask<MigrateToAnotherAccountWorker.eKey>(eLobbyWorkerKey.MIGRATE_TO_ANOTHER_ACCOUNT, request =>
        {
            request.Set(MigrateToAnotherAccountWorker.eKey.UDID, "someone else");
            request.Set(MigrateToAnotherAccountWorker.eKey.OTHER_USER_ID, userId);
        }).GetBool(MigrateToAnotherAccountWorker.eKey.IS_SUCCESS);

        Msg<TKey> Ask<TKey>(eLobbyWorkerKey kind, Action<Msg<TKey>> fill) where TKey : struct, Enum
        {
            Msg<eLobbyWorkerKey> worker = new();
            fill(worker.CreateNetMessage<TKey>(kind));
            m_Lobby.Send(new LobbyDataPackage { pr_Worker = worker }.Serialize());
            m_World.Run();
            return new LobbyDataPackage(m_Lobby.Messages[^1]).pr_Worker!.To<eLobbyWorkerKey>().GetMsg<TKey>(kind)!;
        }
    }

    [Fact]
    public void LinkCodeFromAFutureDateExpiresWhenTheClockIsCorrected()
    {
        Device oldDevice = new(m_World, "old"), newDevice = new(m_World, "fresh");
        m_World.Clock.Error = TimeSpan.FromDays(30);
        var (code, _) = oldDevice.GenerateCode();
        Expect.Equal(LinkCodeProcWorker.eLinkTestResult.CORRECT, newDevice.EnterCode(code).Result);
        m_World.Clock.Error = default;
        Expect.Equal(LinkCodeProcWorker.eLinkTestResult.FAIL_TIME_LEFT, newDevice.EnterCode(code).Result);
        var (next, seconds) = oldDevice.GenerateCode();
        Expect.Equal((true, 3600), (next != code, seconds));
    }

    [Fact]
    public void LinkCodeOnlyMovesTheDeviceThatHasEnteredIt()
    {
        Device oldDevice = new(m_World, "old"), newDevice = new(m_World, "fresh"), stranger = new(m_World, "stranger");
        var (formerUserId, formerAuthCode) = (newDevice.UserId, newDevice.AuthCode);
        var (code, seconds) = oldDevice.GenerateCode();
        Expect.Equal(3600, seconds);
        m_World.Run(100);
        Expect.Equal((code, 3500), oldDevice.GenerateCode());

        Expect.False(newDevice.Migrate(oldDevice.UserId));
        Expect.Equal((LinkCodeProcWorker.eLinkTestResult.CORRECT, oldDevice.UserId), newDevice.EnterCode(code));
        Expect.False(newDevice.Migrate(stranger.UserId));
        Expect.False(stranger.Migrate(oldDevice.UserId));
        for (var i = 0; i < 2; i++)
            Expect.True(newDevice.Migrate(oldDevice.UserId));
        Expect.Equal(LinkCodeProcWorker.eLinkTestResult.FAIL_INCORRECT_SIGNATURE, stranger.EnterCode(code).Result);

        Expect.Empty(oldDevice.Errors);
        newDevice.Start();
        Expect.Equal(oldDevice.UserId, newDevice.UserId);
        Expect.Equal(eNetworkError.CONNECTION_FROM_ANOTHER_DEVICE, Expect.Single(oldDevice.Errors).GetErrorType());
        // The device's login code for its former account is invalid now.
        Expect.Equal(BackendErrorCode.AuthFailed, m_World.Ask<IBackendClient>(done => m_World.Access.Authenticate(m_World.Settings.GameId, "auth", formerUserId, formerAuthCode, done)).Error?.Code);
    }

    [Fact]
    public void LinkCodeExpiresAfterAnHour()
    {
        Device oldDevice = new(m_World, "old"), newDevice = new(m_World, "fresh"), early = new(m_World, "early");
        var (code, _) = oldDevice.GenerateCode();
        Expect.Equal(LinkCodeProcWorker.eLinkTestResult.CORRECT, early.EnterCode(code).Result);
        m_World.Run(3601);
        Expect.Equal((LinkCodeProcWorker.eLinkTestResult.FAIL_TIME_LEFT, ""), newDevice.EnterCode(code));
        Expect.NotEqual(code, oldDevice.GenerateCode().Code);
        Expect.Equal(LinkCodeProcWorker.eLinkTestResult.FAIL_INCORRECT_SIGNATURE, newDevice.EnterCode(code).Result);
        // A device that has entered the code in time is refused as well if it moves to the account too late.
        Expect.False(early.Migrate(oldDevice.UserId));
    }

    /// <summary>The user who runs the host sends this code to a player. It replaces one that the player's device shows, because that one expires too soon.</summary>
    [Fact]
    public void LinkCodeFromHostExpiresAfterAWeek()
    {
        Device lostDevice = new(m_World, "lost"), newDevice = new(m_World, "fresh");
        var (shown, _) = lostDevice.GenerateCode();
        var sent = Create();
        Expect.NotEqual(shown, sent);
        m_World.Run(6 * 24 * 3600);
        newDevice.Start();
        Expect.Equal(sent, Create());
        Expect.Equal((LinkCodeProcWorker.eLinkTestResult.CORRECT, lostDevice.UserId), newDevice.EnterCode(sent));
        m_World.Run(24 * 3600);
        newDevice.Start();
        Expect.Equal(LinkCodeProcWorker.eLinkTestResult.FAIL_TIME_LEFT, newDevice.EnterCode(sent).Result);

        string Create() => m_World.Get<string>(done => m_World.Host.CreateLinkCode(lostDevice.UserId, (code, _, error) => done(new(code, error))));
    }
}
