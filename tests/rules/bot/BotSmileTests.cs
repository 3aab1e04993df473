using GameRoom;

namespace Quillmark.Tests.Rules.Bots;

/// <summary>Tests of the emotes that a bot sends.</summary>
public class BotSmileTests
{
    const int CARDS = 4;

    readonly TestRoom m_Room = new(null!);
    readonly LogicEventManager m_Events = new();
    readonly Bot.SmileManager m_Smiles;
    readonly List<eSmile> m_Sent = [];

    public BotSmileTests()
    {
        QuillmarkEventsManager.Configure(m_Events);
        m_Smiles = new(m_Events, ePlayer.PLAYER_2, m_Room, m_Sent.Add);
        // The user's cards have the ids 0 to 3, the bot's cards 10 to 13.
        for (var id = 0; id < CARDS; id++)
        {
            Create(id, ePlayer.PLAYER_1);
            Create(10 + id, ePlayer.PLAYER_2);
        }

        void Create(int id, ePlayer player) => Cards.OnCreate(id, 0, 0, 0, player, eCard.DWARF, 1, 1, 1, 1, -1, 1, eCardCreate.FROM_DECK, -1, 0);
    }

    ICardEventsWrite Cards => m_Events.GetInterface<ICardEventsWrite>();
    ITurnEventsWrite Turns => m_Events.GetInterface<ITurnEventsWrite>();

    /// <summary>Sets the random numbers by which the bot chooses its emotes. For example, "3=11" lets the random stream BOT_SMILE_3 return 11.</summary>
    void SetRandomNumbers(string numbers)
    {
        m_Room.m_RandomNumbers.Clear();
        foreach (var number in numbers.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(number => number.Split('=')))
            m_Room.m_RandomNumbers[$"BOT_SMILE_{number[0]}"] = uint.Parse(number[1]);
    }

    [Theory]
    // A turn is strong if a player hurts three cards, kills one or uses an ultimate. It is not enough to hurt two cards several times.
    [InlineData(ePlayer.PLAYER_2, "hurt 0, hurt 1, hurt 2", "3=11", eSmile.CRY)]
    [InlineData(ePlayer.PLAYER_2, "hurt 0, hurt 0, hurt 1", "", null)]
    [InlineData(ePlayer.PLAYER_2, "kill 3", "3=36", null)]
    [InlineData(ePlayer.PLAYER_2, "kill 3", "3=35", eSmile.WOW)]
    [InlineData(ePlayer.PLAYER_2, "tame 3", "", null)]
    [InlineData(ePlayer.PLAYER_2, "kill 13", "", null)]
    [InlineData(ePlayer.PLAYER_2, "kill 99", "", null)]
    [InlineData(ePlayer.PLAYER_1, "kill 13", "5=10", eSmile.ANGRY)]
    [InlineData(ePlayer.PLAYER_1, "ultimate 0", "5=20", eSmile.CRY)]
    public void BotSendsEmotesAfterStrongTurns(ePlayer player, string actions, string numbers, eSmile? expected)
    {
        SetRandomNumbers(numbers);
        foreach (var action in actions.Split(", ").Select(action => action.Split(' ')))
        {
            var id = int.Parse(action[1]);
            if (action[0] == "hurt")
                Cards.OnCardDamage(id, 1, -1);
            else if (action[0] == "ultimate")
                m_Events.GetInterface<IUltimatesEventsWrite>().OnStartUltimate(player, eUltimate.MINE);
            else
                Cards.OnDestroy(id, action[0] == "kill" ? eCardDestroy.NORMAL : eCardDestroy.SECRETIVE);
        }
        Turns.OnPlayerTurnEnd(player);
        m_Room.Wait(1000);
        Expect.Equal(expected is { } smile ? [smile] : [], m_Sent);
        // In the next turn, the actions are counted from zero, so the bot sends nothing.
        Turns.OnPlayerTurnEnd(player);
        m_Room.Wait(1000);
        Expect.Equal(expected is null ? 0 : 1, m_Sent.Count);
    }

    [Fact]
    public void BotGreetsAPlayerWhoHasTheFirstTurn()
    {
        SetRandomNumbers("1=10 2=1");
        Turns.OnPlayerTurnStart(ePlayer.PLAYER_1);
        Turns.OnPlayerTurnStart(ePlayer.PLAYER_2);
        m_Room.Wait(1000);
        Expect.Equal([eSmile.COOL], m_Sent);
    }

    [Fact]
    public void BotsReplyToAnEmoteDependsOnTheEmoteAndTheTurn()
    {
        SetRandomNumbers("10=20 11=0 7=20 12=1 9=0");
        ExpectReply(eSmile.GOOD_LUCK, eSmile.GOOD_LUCK);
        ExpectReply(eSmile.ANGRY, eSmile.FUCK);
        ExpectReply(eSmile.GOOD_GAME, null);
        for (var turn = 0; turn < 4; turn++)
            Turns.OnPlayerTurnStart(ePlayer.PLAYER_2);
        ExpectReply(eSmile.GOOD_LUCK, null);
        m_Smiles.OnGameIsOver(false);
        m_Room.Wait(1000);
        Expect.Equal([eSmile.ANGRY], m_Sent);
        ExpectReply(eSmile.GOOD_GAME, eSmile.GOOD_GAME);

        void ExpectReply(eSmile smile, eSmile? answer)
        {
            m_Sent.Clear();
            m_Smiles.OnUserSendSmile(smile);
            m_Room.Wait(2000);
            Expect.Equal(answer is { } sent ? [sent] : [], m_Sent);
            m_Sent.Clear();
        }
    }
}
