using Clans;
using NetWork;
using Quillmark.Tests.Client.Net;
using Quillmark.Tests.Client.Ui;

namespace Quillmark.Tests.Client.ClanChat;

/// <summary>
/// A member with a modified game can send invalid data to the clan's room, which passes the data on to the other members. These tests
/// therefore change values in the room's messages.
/// </summary>
public sealed class MalformedClanMessageTests : MenuTest
{
    readonly List<string> m_Exceptions = [];

    public MalformedClanMessageTests() : base(576, 1024)
    {
        SampleWindows.FillCards();
        Log.Message += (text, stack, type) =>
        {
            if (type == LogType.Exception)
                m_Exceptions.Add($"{text}\n{stack}");
        };
    }

    /// <summary>Changes only values from the third nesting level of a message on, because the room itself writes the first two levels.</summary>
    public static IEnumerable<object[]> Cases =>
        ManipulatedMessage.Kinds.SelectMany(static kind => Enumerable.Range(3, 4).Select(depth => (object[])[kind, depth]));

    [Theory]
    [MemberData(nameof(Cases))]
    public void MalformedClanMessagesDontBreakChat(int kind, int depth)
    {
        ((ClansManager)ClansManager.Inst).JoinSample(seasons => new Room(new SampleClanRoom(seasons,
        [
            (new BlockMessage("Bo", "Hello"), 90), (new BlockRequestCards("Barnaby", eCard.ARCHER, 14, 22), 30), (new BlockJoinRequest("Tilda", "Tilda", "Hello!"), 20),
            (new BlockPromotion("Pip", "Bo", eClanMemberRole.MEMBER, eClanMemberRole.ELDER), 13), (new BlockBattleShare("Morwenna", SampleBattles.Make(3), "Look!"), 12),
            (new BlockFriendlyBattleResult("Pip", "Bo", SampleBattles.Make(0)), 10), (new BlockFriendlyBattleRequest("Rufus", 6), 1), (new BlockFriendlyBattleProcess("Rufus", "Pip", "room"), 1),
        ]), message => ManipulatedMessage.Manipulate(message, kind, depth)));
        Scenes.Load("MainMenu", single: true);
        m_Host.Run(30);
        Scenes.FindComponent<MainMenuHorizontalScroll>()!.ScrollToSocial();
        m_Host.Run(60);
        Expect.Empty(m_Exceptions);
        // If the player is missing in the changed list of members, the game removes him from the clan, and MyClan is null.
        Expect.All(MyClan?.pr_Users ?? [], static user => Expect.InRange(user.pr_UserName.Length, 0, UntrustedRow.MAX_NAME_LENGTH));
        Expect.True(InputLock.IsGuiEnabled());
    }

    /// <summary>A connection to the room of a sample clan, which changes the room's messages.</summary>
    sealed class Room : IRoom
    {
        readonly IRoom m_Clan;

        public Room(IRoom clan, Action<NetMessage> manipulate)
        {
            m_Clan = clan;
            clan.ev_OnGotMessage += message =>
            {
                manipulate(message);
                ev_OnGotMessage?.Invoke(message);
            };
        }

        public event dOnGotMessage? ev_OnGotMessage;
        public event Action<eRoomState>? ev_OnChangeRoomState { add { } remove { } }
        public string pr_RoomId => m_Clan.pr_RoomId;
        public bool pr_VirtualRoom => true;
        public IRoomConnectInfo pr_ConnectInfo => m_Clan.pr_ConnectInfo;
        public eRoomState GetState() => eRoomState.CONNECTED;
        public void Reconnect() { }
        public void LogicalReconnect() { }
        public void Dispose() { }
        public void Send(NetMessage msg) => m_Clan.Send(msg);
    }
}
