namespace GameModel;

/// <summary>Lists the cards of both players that may be swiped, and what each swipe is likely to do.</summary>
public sealed class TurnCommand_identifyMovingCards(bool isSendExternalEvents) : TurnCommand(eTurnCommand.IDENTIFY_MOVING_CARDS, eServerLogicProfilerStage.MODEL_TURN_CMD_IDENTIFY_MOVING_CARDS)
{
    static ReadOnlySpan<eDir> Directions => [eDir.LEFT, eDir.RIGHT, eDir.UP, eDir.DOWN];

    protected override eTurnCommandResult Execute_w()
    {
        var locked = GetModelContext().GetLockedCardsManager();
        var movingCards = new List<IMovingCard>();
        foreach (var card in GetModelContext().GetFieldWrite().GetAllCardsWrite())
        {
            if (!locked.IsLocked(card.GetId()) && Identify(card) is { } movingCard)
                movingCards.Add(movingCard);
        }
        if (isSendExternalEvents)
        {
            pr_Events.OnCardsCanMakeMoves([.. movingCards]);
            pr_Events.OnUpdateIterationsNum(GetModelContext().GetCurDoIterationIndex());
        }
        GetTurnContext().SetMovingCards([.. movingCards]);
        return eTurnCommandResult.DO_NOTHING;
    }

    MovingCard? Identify(Card card)
    {
        Span<eDir> directions = stackalloc eDir[Directions.Length];
        Span<eMovingCardPotentialResult> results = stackalloc eMovingCardPotentialResult[Directions.Length];
        var count = 0;
        foreach (var direction in Directions)
        {
            var obstacle = GetModelContext().GetFieldWrite().GetObstacle(card, direction, out var pos);
            // If the adjacent position is blocked, a swipe is only possible if this card can interact with a card that stands there.
            if (pos.IsPosInRangeOneCell(card.GetPosition()) && (obstacle != eMoveResult.FAIL_ANOTHER_CARD_BLOCK || !IsCanInteract(card, pos)))
                continue;
            directions[count] = direction;
            results[count++] = GetPotentialMoveResult(obstacle, card, pos);
        }
        return count == 0 ? null : new(card.GetId(), card.GetPlayer(), directions[..count].ToArray(), results[..count].ToArray());
    }

    bool IsCanInteract(Card card, sPos with) =>
        GetModelContext().GetFieldWrite().GetCardWrite(with.x, with.y) is { } other && card.IsCanInteractWithCard(other, false);

    eMovingCardPotentialResult GetPotentialMoveResult(eMoveResult moveResult, Card card, sPos pos)
    {
        switch (moveResult)
        {
            case eMoveResult.FAIL_ANOTHER_CARD_BLOCK:
                if (GetModelContext().GetFieldWrite().GetCardWrite(pos.x, pos.y)?.GetPlayer() != card.GetPlayer())
                    return eMovingCardPotentialResult.ENEMY_CARD;
                return IsCanInteract(card, pos) ? eMovingCardPotentialResult.INTERACT_WITH_SELF_CARD : eMovingCardPotentialResult.SIMPLE_MOVE;
            case eMoveResult.FAIL_END_OF_FIELD:
                return eMovingCardPotentialResult.SIMPLE_MOVE;
            case eMoveResult.FAIL_SELF_CELL_OR_SUCKER_BLOCK or eMoveResult.FAIL_ANOTHER_CELL_BLOCK or eMoveResult.FAIL_SELF_DESTROY or eMoveResult.FAIL_UNKNOWN:
                return eMovingCardPotentialResult.ANOTHER;
        }
        Assert.Check(false, $"TurnCommand_identifyMovingCards.GetPotentialMoveResult: unknown result {moveResult}");
        return eMovingCardPotentialResult.ANOTHER;
    }
}
