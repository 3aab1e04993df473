using GameModel;
using static GameModel.eMovingCardPotentialResult;

namespace Quillmark.Tests.Client.Battles;

/// <summary>Tests of the class that keeps track of the possible moves, to decide whether a swipe is valid.</summary>
public sealed class CardTurnTracerTests : IDisposable
{
    const int OWN = 1, ENEMY = 2, OWN2 = 3;

    readonly AssertCapture m_Asserts = Assert.Capture();
    readonly LogicEventManager m_Hubs = new();
    readonly List<string> m_Hints = [];
    readonly GameplayMediatorClient.CardTurnTracer m_Tracer;

    public CardTurnTracerTests()
    {
        QuillmarkEventsManager.Configure(m_Hubs);
        m_Tracer = new(m_Hubs, (ids, isYou) => m_Hints.Add($"{string.Join(' ', ids)} {isYou}"), () => m_Hints.Add("off"));
        m_Hubs.GetInterface<ITurnEventsWrite>().OnSimulateStaticCreation(5, 5);
        CreateCard(OWN, 1, 2, ePlayer.PLAYER_1);
        CreateCard(ENEMY, 1, 0, ePlayer.PLAYER_2);
    }

    public void Dispose() => m_Asserts.Dispose();

    void CreateCard(int id, int x, int y, ePlayer player) =>
        m_Hubs.GetInterface<ICardEventsWrite>().OnCreate(id, x, y, 0, player, eCard.GOBLIN, 1, 1, 1, 1, -1, 1, eCardCreate.FROM_DECK, -1, 0);

    void AnnounceMoves(params (int Id, ePlayer Player, (eDir Dir, eMovingCardPotentialResult Result)[] Ways)[] cards) =>
        m_Hubs.GetInterface<ITurnEventsWrite>().OnCardsCanMakeMoves(
            [.. cards.Select(card => new Moving(card.Player, card.Id, [.. card.Ways.Select(way => way.Dir)], [.. card.Ways.Select(way => way.Result)]))]);

    /// <summary>A card with its possible moves.</summary>
    sealed record Moving(ePlayer pr_Player, int pr_Id, eDir[] pr_Directions, eMovingCardPotentialResult[] pr_MoveResults) : IMovingCard;

    [Fact]
    public void PossibleAttacksContainThePositionOfTheirTarget()
    {
        CreateCard(OWN2, 4, 2, ePlayer.PLAYER_1);
        AnnounceMoves((OWN, ePlayer.PLAYER_1, [(eDir.UP, ENEMY_CARD), (eDir.LEFT, SIMPLE_MOVE), (eDir.DOWN, ENEMY_CARD), (eDir.RIGHT, ENEMY_CARD)]),
            (ENEMY, ePlayer.PLAYER_2, [(eDir.DOWN, ENEMY_CARD)]),
            (99, ePlayer.PLAYER_1, [(eDir.UP, SIMPLE_MOVE)]));
        Expect.Equal(["(1, 2), UP, ENEMY_CARD(1, 0)", "(1, 2), LEFT, SIMPLE_MOVE"], m_Tracer.CalculatePossibleMoves(ePlayer.PLAYER_1).Select(move => move.ToString()));
        // Two of the directions are reported as wrong: there is no card below, and the card on the right belongs to the same player.
        Expect.Equal(["anotherCard == null", "anotherCard.pr_Player == player"], m_Asserts);

        m_Hubs.GetInterface<ICardEventsWrite>().OnCardChangePos(ENEMY, 2, 2, 1);
        AnnounceMoves((OWN, ePlayer.PLAYER_1, [(eDir.RIGHT, ENEMY_CARD)]));
        Expect.Equal("(1, 2), RIGHT, ENEMY_CARD(2, 2)", m_Tracer.CalculatePossibleMoves(ePlayer.PLAYER_1).Single().ToString());
    }

    [Fact]
    public void HighlightOfMovableCardsEndsWithThePlayersTurn()
    {
        AnnounceMoves((OWN, ePlayer.PLAYER_1, [(eDir.UP, ENEMY_CARD)]));
        m_Tracer.CardToMoveActivate(ePlayer.PLAYER_1, true);
        Expect.True(m_Tracer.pr_IsActiveAnyMove);
        m_Tracer.CardToMoveActivate(ePlayer.PLAYER_2, false);
        m_Tracer.CardToMoveDeactivate();
        m_Tracer.CardToMoveDeactivate();
        Expect.Equal(["1 True", "off", "off"], m_Hints);
        Expect.False(m_Tracer.pr_IsActiveAnyMove);
    }

    [Fact]
    public void TutorialCanLimitACardToOneDirection()
    {
        var cell = new sVec2Int(1, 2);
        m_Tracer.LockAllMoves();
        Expect.False(m_Tracer.IsLockAllCardMoves(cell), "nothing can move");
        AnnounceMoves((OWN, ePlayer.PLAYER_1, [(eDir.UP, ENEMY_CARD), (eDir.LEFT, SIMPLE_MOVE)]));
        m_Tracer.LockAllMoves();
        Expect.True(m_Tracer.IsLockAllCardMoves(cell));
        m_Tracer.UnLock(new(3, 3), eDir.UP);
        Expect.True(m_Tracer.IsLockAllCardMoves(cell), "another cell was meant");
        m_Tracer.UnLock(cell, eDir.UP);
        Expect.False(m_Tracer.IsLockAllCardMoves(cell));
        Expect.True(m_Tracer.IsLockCardMoveDir(OWN, eDir.LEFT));

        m_Tracer.Refresh();
        Expect.Empty(m_Tracer.pr_MovingCards);
        Expect.True(m_Tracer.IsLockCardMoveDir(OWN, eDir.LEFT), "a refresh leaves the tutorial's locks");
    }
}
