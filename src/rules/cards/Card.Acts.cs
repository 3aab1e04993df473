using Game;

namespace GameModel;

// The acts that many kinds of card share. A kind of card combines them in its hooks.
public abstract partial class Card
{
    protected bool IsEnemy(ICard card) => card.GetPlayer() != GetPlayer();

    /// <summary>Moves until something stops the card; when a card does, <see cref="OnMeetCard_w"/> decides what follows.</summary>
    /// <param name="onLeave">Told of every cell that the card leaves.</param>
    protected void Run(eDir dir, Action<sPos>? onLeave = null) =>
        Run(dir, onLeave is null ? null : new BS_Move.Events { ev_OnMoveFromPos = onLeave }, OnMeetCard_w);

    protected bool Run(eDir dir, BS_Move.Events? events, BS_Move.dOnMoveCompleteCard onMeet) =>
        TryToCreateBloodsuckerOnMe<BS_Move>(move => move.Init(dir, ITER_RESULT_MOVE, -1, false, events, onMeet));

    /// <summary>One blow with the card's present attack.</summary>
    /// <param name="steps">How far the enemy is pushed: 0 for no push, -1 until it is stopped.</param>
    /// <param name="useInertia">The card's swing is shown before the push.</param>
    protected bool Hit(ICard enemy, int steps = 0, bool useInertia = false, eDamageType damageType = eDamageType.ATTACK, BS_Attack.Events? events = null) =>
        Hit(enemy, m_CardSoul.GetCurrentAttackStrength(), steps, useInertia, damageType, events);

    protected bool Hit(ICard enemy, float damage, int steps, bool useInertia, eDamageType damageType = eDamageType.ATTACK, BS_Attack.Events? events = null) =>
        TryToCreateBloodsuckerOnAnotherCard<BS_Attack>(enemy, attack => attack.Init(this, damage, damageType, steps, useInertia, events));

    /// <summary>Steps aside, or back, after a move in <paramref name="moveDir"/>.</summary>
    /// <param name="onLeave">Told of the cell that the card leaves, if it finds another one.</param>
    protected bool Withdraw(eDir moveDir, Action<sPos>? onLeave = null)
    {
        var events = onLeave is null ? null : new BS_retreatPerpendicularly.Events { ev_OnMoveFromPos = onLeave };
        return TryToCreateBloodsuckerOnMe<BS_retreatPerpendicularly>(retreat =>
            retreat.Init(sPos.InvertDirection(moveDir), IterConst.WAITING_BEFORE_RETREAT, events));
    }

    /// <summary>Keeps the running command going for that time and then does what comes next.</summary>
    protected bool Wait(IterResult time, Func<IterResult> next) =>
        TryToCreateBloodsuckerOnMe<BS_WaitIterations>(wait => wait.Init(time, next));

    protected ICell? LayCell(eCell cellType, sPos pos, IterResult showTime) =>
        TryToCreateAndPush(cellType, GetPlayer(), pos, showTime.pr_IterationsCount);

    /// <summary>True once after <paramref name="flag"/> was set.</summary>
    protected static bool Take(ref bool flag)
    {
        var wasSet = flag;
        flag = false;
        return wasSet;
    }

    protected ICardInteractions OfferHit(eDamageType damageType)
    {
        var interactions = CreateCardInteraction();
        interactions.PushToOtherCard<BS_Attack>(damageType);
        return interactions;
    }

    /// <summary>A card that pushes lines gains something from its own card when that can move on, or when an enemy stands behind it.</summary>
    protected ICardInteractions OfferPush(ICard ownCard)
    {
        var interactions = CreateCardInteraction();
        var pos = ownCard.GetPosition();
        var behind = pos.GetNext(pos.GetDirection(GetPosition()));
        if (GetField().GetCard(behind.x, behind.y) is { } next)
        {
            if (IsEnemy(next) && IsCanInteractWithCard(next, false))
                interactions.PushForcedSuccess();
        }
        else if (GetField().IsCanMoveCard(ownCard, behind) == eMoveResult.SUCCESS)
            interactions.PushToOtherCard<BS_Move>();
        return interactions;
    }
}
