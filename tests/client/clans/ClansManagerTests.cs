using Clans;
using Game;
using NetWork;
using Prof;
using ProfConfig;
using Quillmark.Engine;
using Quillmark.Tests.Client.Starting;

namespace Quillmark.Tests.Client.ClanLife;

public sealed class ClansManagerTests : IDisposable
{
    readonly StartedGame m_Game = new();

    public ClansManagerTests() => m_Game.RunTo("MainMenu");

    public void Dispose() => m_Game.Dispose();

    static IClansManager Manager => ClansManager.Inst;
    static IClanDynamic Clan => Manager.pr_ClanDynamic!;
    int Gold => m_Game.Profile.pr_Currency.pr_Gold.pr_Value;
    static int Price => ProfileConfigManager.Inst!.pr_Conf!.pr_Clans.pr_GoldCountForCreate;

    static sClanData Data(string name, eClanType type) => new() { clanName = name, icon = new(3), description = "Friends of old oaks", clanType = type, location = "--" };

    string Found(string name = "Oakshield", eClanType type = eClanType.OPEN)
    {
        m_Game.Profile.pr_Currency.pr_Gold.Inc(Price, eGoldTarget.INC_QUESTS, null);
        var isDone = false;
        Manager.CreateClan(Data(name, type), () => isDone = true);
        m_Game.RunUntil(() => isDone);
        return Clan.pr_Header.pr_ClanId;
    }

    T Ask<T>(Action<Action<T>> ask)
    {
        var answers = new List<T>();
        ask(answers.Add);
        m_Game.RunUntil(() => answers.Count > 0);
        m_Game.Run(5);
        return Expect.Single(answers);
    }

    /// <summary>The player's game hears what the others have done.</summary>
    void Sync()
    {
        Manager.SetForcedUpdateMode(true);
        m_Game.Run(60 * ProfileConfigManager.Inst!.pr_Conf!.pr_Clans.pr_PingRoomIntervalForced_sec + 30);
    }

    [Fact]
    public void AFoundedClanCostsItsPriceAndIsThereAfterARestart()
    {
        var gold = Gold;
        var id = Found();
        Expect.Equal((gold, "Oakshield", "Friends of old oaks", eClanMemberRole.CHIEF, 1),
            (Gold, Clan.pr_Header.pr_ClanName, Clan.pr_ClanDescription, Clan.pr_Me.pr_MemberRole, Clan.pr_OnlineUsersCount));
        Expect.Empty(InputLock.Describe());
        // Too little gold, and a second clan that the backend refuses: nothing is lost, and nothing stays locked.
        Manager.CreateClan(Data("Another", eClanType.OPEN), () => Expect.Fail("founded"));
        m_Game.Profile.pr_Currency.pr_Gold.Inc(Price, eGoldTarget.INC_QUESTS, null);
        Manager.CreateClan(Data("Another", eClanType.OPEN), () => Expect.Fail("founded"));
        m_Game.Run(120);
        Expect.Equal(gold + Price, Gold);
        Expect.Empty(InputLock.Describe());

        m_Game.Kill();
        m_Game.RunTo("MainMenu");
        Expect.Equal(id, Clan.pr_Header.pr_ClanId);
    }

    [Fact]
    public void MembersTalkGiveAndAreSentAway()
    {
        var id = Found();
        ClanMate bo = new(m_Game, "Bo"), ann = new(m_Game, "Ann");
        Expect.Equal((eJoinResult.JOIN_SUCCESS, eJoinResult.JOIN_SUCCESS), (bo.Join(id), ann.Join(id)));
        Expect.True(Ask<bool>(done => Clan.SendMessage("Welcome", done)));
        bo.Sync();
        Expect.Equal("Welcome", bo.Clan.pr_LatestBlocks.OfType<VBlockMessage>().Single().pr_Message);
        Expect.Equal(3, bo.Clan.pr_Users.Length);

        // Two copies are asked for; the third gift is refused and must not be paid for.
        Expect.True(Ask<bool>(done => bo.Clan.RequestCards(eCard.GOBLIN, 2, done)));
        Sync();
        var request = Clan.pr_LatestBlocks.OfType<VBlockRequestCards>().Single();
        Expect.Equal((true, true, false), (Ask<bool>(done => Clan.GiftCards(bo.Id, eCard.GOBLIN, 1, done)), Ask<bool>(done => ann.Clan.GiftCards(bo.Id, eCard.GOBLIN, 1, done)),
            Ask<bool>(done => Clan.GiftCards(bo.Id, eCard.GOBLIN, 1, done))));
        Expect.Equal((2, 1, false), (request.pr_CurrentCard, request.GetUserCardGiftCount(m_Game.Profile.pr_UserId), request.pr_IsVisible));

        Expect.True(Ask<bool>(done => Clan.KickUser(bo.Id, done)));
        Expect.False(Ask<bool>(done => bo.Clan.SendMessage("What?", done)));
        Expect.True(bo.Clan.pr_IsLeave);
        Expect.True(bo.Clan.TryPushKickToInbox());
        Expect.Equal((eInbox.KICK_FROM_CLAN, "Oakshield"), (bo.Inbox.pr_InboxesLatest[^1].pr_InboxType, bo.Inbox.pr_InboxesLatest[^1].To<InboxKickFromClan>()!.pr_Header.pr_ClanName));
        Expect.Equal(eJoinResult.BANNED, bo.Join(id));
    }
}
