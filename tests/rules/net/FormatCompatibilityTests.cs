using BattleArhive;
using Clans;
using GameRoom;
using NetWork;
using ProfEvents;
using Quillmark.Documents;
using Season;

namespace Quillmark.Tests.Rules.Net;

/// <summary>Tests that messages and stored data are still read and written in the format of earlier versions.</summary>
public sealed class FormatCompatibilityTests
{
    static readonly DateTime s_Now = new(2026, 12, 20, 12, 0, 0, DateTimeKind.Utc);
    static readonly ISeasons s_Seasons = new ProfileEventManager_server.SeasonsFake();

    static ClanHeaderResponse Clan => new("c1", "OAK", "Oakshield", eClanType.BY_INVITE, new(9), 23, 400, "DE", 18420, 17000, 5, 0.5f, s_Seasons);

    static ClanUser Member()
    {
        ClanUser user = new("u1", "Tilda", eAvatar.QUEEN, 900, eClanMemberRole.ELDER, s_Now.AddDays(-3), 4, s_Seasons, static () => s_Now);
        user.IncDonat(3);
        return user;
    }

    static BattleRecord Battle()
    {
        BattleRec.BattleDeck deck = new(eUltimate.MINE, eAvatar.QUEEN);
        deck.Push(new(eCard.GOBLIN, 3));
        return new("ada_1", "0.76", "ada", "bob", 12.5f, 4, s_Now, new BattleRec.BattleHeader(s_Now, eGoalState.WIN, ePlayer.PLAYER_2, 8, 5,
            new(ePlayer.PLAYER_1, 7, "Ada", 900, deck, "Ink", new(12)), new(ePlayer.PLAYER_2, 6, "Bob", 880, new(eUltimate.METEOR_RAIN, eAvatar.KING), "", null)), []);
    }

    [Fact]
    public void ProtocolMessagesKeepTheirWireFormat()
    {
        using var reports = Assert.Capture();
        var inner = NetMessage.CreateMessage<eSmileChat>();
        inner.Set(eSmileChat.SMILE, eSmile.OOPS);
        Invite(new FriendBattleInvite.GodInvited(FriendBattleInvite.GodInvited.eInviteState.BROADCAST, "ada", 7, "Ada", "portrait:CardElf", 3),
            "AgALBgEJBgALAQEGA2FkYQIABwAAAAMGA0FkYQQGEHBvcnRyYWl0OkNhcmRFbGYFAAMAAAA=");
        Invite(new FriendBattleInvite.ReqState([3, 9]),
            "AgALAgEJAQAKAgADAAAAAAkAAAA=");
        Search(new Search.ReqSearch(1500, 2, "ada_2"),
            "AwALAAEBBwAAAAIJAwAA3AUAAAEAAgAAAAIGBWFkYV8y");
        Watch(new WatchRoomProtocol.ReqMessage("ada", inner),
            "AgALAQEJAgAGA2FkYQEJAQELCQ==");
        Clan(new ReqModifyHeader("We", eClanType.CLOSE, new(7), 300, "FR"),
            "AwALDAEBBwAAAAIJBQAGAldlAQsCAgAHAAAAAwAsAQAABAYCRlI=");
        Clan(new AnsJoin(AnsJoin.eResult.JOIN, FormatCompatibilityTests.Clan),
            "AwALGQEBBwAAAAIJAgALAAEJDAAGAmMxAQYDT0FLAgYJT2Frc2hpZWxkAwsBBAAJAAAABQAXAAAABgCQAQAABwYCREUIAPRHAAAJAGhCAAAKAAUAAAALBAAAAD8=");
        Clan(new ReqSend(new BlockKick("a", "b", Member())),
            "AwALAQEBBwAAAAIJAQAJBQIGAWEDBgFiBAsABQsFBgkBAAkJAAYCdTEBBgVUaWxkYQILAQMAhAMAAAQLAQUCAGDBRjVc3wgGAAQAAAAHCgEJAgAAR1EAAAEAAwAAAAgCAGDBRjVc3wg=");
        Check(Battle().SerializeHeaderOnly(), static message => new BattleRecord(message).SerializeHeaderOnly(),
            "CQAGBWFkYV8xAQYEMC43NgIGA2FkYQMGA2JvYgQAtJ4HAAUEAABIQQYABAAAAAcCAKD+xZBe3wgICQcAAgCg/sWQXt8IAQsBAgsBAwAIAAAABAAFAAAABQkHAAsAAQAHAAAAAgYDQWRhAwCEAwAABQYDSW5rBgAMAAAABAkDAAsCAQsBAgoBCQIACwEBAAMAAAAGCQUACwEBAAYAAAACBgNCb2IDAHADAAAECQMACwABCwACCgA=");
        // The last quest, because any member that is inserted before it changes its number.
        Expect.Equal("AQkCAAsgAQACAAAA", Convert.ToBase64String(Quest.Serialize([new(eQuest.Q_GREAT_COLLECTOR, 2)]).ToByteArray()));
        Expect.Empty(reports);

        static void Invite(FriendBattleInvite.IProtocol message, string bytes) => Check(message.Serialize(), static read => FriendBattleInvite.Protocol.Deserialize(read)!.Serialize(), bytes);
        static void Search(Search.IProtocol message, string bytes) => Check(message.Serialize(7), static read => global::Search.Protocol.Deserialize(read, out var id)!.Serialize(id), bytes);
        static void Watch(WatchRoomProtocol.IProtocol message, string bytes) => Check(message.Serialize(), static read => WatchRoomProtocol.Protocol.Deserialize(read)!.Serialize(), bytes);
        static void Clan(IProtocol message, string bytes) => Check(message.Serialize(7), static read => Protocol.Deserialize(read, out var id, s_Seasons, static () => s_Now)!.Serialize(id), bytes);

        static void Check(NetMessage message, Func<NetMessage, NetMessage> repeat, string bytes)
        {
            Expect.Equal(bytes, Convert.ToBase64String(message.ToByteArray()));
            Expect.Equal(bytes, Convert.ToBase64String(repeat(NetMessage.CreateBaseMessage(Convert.FromBase64String(bytes))!).ToByteArray()));
        }
    }

    /// <summary>The host rejects messages in which faults are reported. Otherwise it would use default values instead of those that the sender meant.</summary>
    [Fact]
    public void TextInANumberArrayIsReported()
    {
        var message = new FriendBattleInvite.ReqState([3]).Serialize();
        message.To<FriendBattleInvite.Protocol.eKey>().GetMsg<FriendBattleInvite.ReqState.eKey>(FriendBattleInvite.Protocol.eKey.BODY)!.GetNetArray(FriendBattleInvite.ReqState.eKey.IDS)!.Add("nine");
        using var reports = Assert.Capture();
        FriendBattleInvite.Protocol.Deserialize(message);
        Expect.Single(reports);
    }

    [Fact]
    public void StoredClanNoticeKeepsItsFormat()
    {
        var stored = """
            {"header":{"clan_id":"c1","clan_publicid":"OAK","clan_name":"Oakshield","clan_type":"BY_INVITE","clan_icon":9,"clan_member_count":23,"rating_for_enter":400,"country":"DE","clan_rating":18420,"rating_next_season":17000,"season":5,"join_index":0.5},
            "user":{"user_id":"u1","user_name":"Tilda","avatar":"QUEEN","rating":900,"role":"ELDER","create_time":{"$date":"2026-12-17T12:00:00Z"},"season":4,"last_active_time":{"$date":"2026-12-17T12:00:00Z"},"card_donat":[{"day":20807,"card_count":3}]},"dt_create":{"$date":"2026-12-20T12:00:00Z"},
            "is_accepted":true,"ev_name":"join_to_clan_result"}
            """.ReplaceLineEndings("");
        using var reports = Assert.Capture();
        Expect.Equal(stored, Store(new JoinToClanResultEvent(Clan, Member(), true, s_Now)));
        IEventSystem read = new JoinToClanResultEvent();
        read.Deserialize(1, new PIODataObject(DocumentJson.Read(stored)), s_Seasons, static () => s_Now, static _ => { });
        Expect.Equal(stored, Store(read));
        Expect.Empty(reports);

        static string Store(IEventSystem ev)
        {
            PIODataObject stored = new();
            ev.Serialize(stored);
            return stored.ToString()!;
        }
    }
}
