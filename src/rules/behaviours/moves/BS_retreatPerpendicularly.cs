using Game;

namespace GameModel;

/// <summary>Withdraws its card by one cell: to a side, or straight back when both sides are taken.</summary>
public sealed class BS_retreatPerpendicularly : Bloodsucker
{
    public sealed class Events
    {
        public Action<sPos>? ev_OnMoveToPos;
        public Action<sPos>? ev_OnMoveFromPos;
    }

    public enum eState
    {
        WAITING_BEFORE_MOVING,
        INERTIA,
        MOVING,
        COMPLETE,
    }

    eState m_State;
    eDir m_BackDirection;
    IterResult m_WaitingBeforeMoving;
    Events? m_Events;
    sPos m_TmpLastPos;
    sPos m_TmpNextPos;

    public override bool pr_IsTransient => true;

    public void Init(eDir backDirection, IterResult waitingBeforeMoving, Events? events)
    {
        m_BackDirection = backDirection;
        m_WaitingBeforeMoving = waitingBeforeMoving;
        m_Events = events;
        m_TmpLastPos = MyCard.IRead.GetPosition();
        if (!TryToChoosePos())
            Dispose();
    }

    bool TryToChoosePos()
    {
        var environment = GetModelContext().pr_Environment;
        if (environment.m_ForcedNextRetreatPosForTutorial is { } forced)
        {
            environment.m_ForcedNextRetreatPosForTutorial = null;
            m_TmpNextPos = forced;
            return true;
        }
        sPos.GetPerpendicularlyDirections(m_BackDirection, out var sides);
        // The side tried first alternates from iteration to iteration.
        var first = GetModelContext().GetCurDoIterationIndex() & 1;
        return TryPos(sides[first]) || TryPos(sides[1 - first]) || TryPos(m_BackDirection);
    }

    bool TryPos(eDir dir)
    {
        m_TmpNextPos = m_TmpLastPos.GetNext(dir);
        return GetModelContext().GetField().IsCanMoveCard(MyCard.IRead, m_TmpNextPos) == eMoveResult.SUCCESS;
    }

    protected override IterResult DoIteration_w(eTurnCommand commandType)
    {
        var card = MyCard.IRead;
        switch (m_State)
        {
            case eState.WAITING_BEFORE_MOVING:
                m_State = eState.INERTIA;
                return m_WaitingBeforeMoving;
            case eState.INERTIA:
                m_State = eState.MOVING;
                pr_CardEvents.OnInertialMove(card.GetId(), m_TmpNextPos.GetDirection(m_TmpLastPos), IterConst.RETREAT_INERTIA.pr_IterationsCount);
                return IterConst.RETREAT_INERTIA;
            case eState.MOVING:
                m_State = eState.COMPLETE;
                pr_CardEvents.OnRetreatStart(card.GetId());
                // Somebody may have taken the cell meanwhile; then the card stays and has left nothing.
                if (GetModelContext().GetField().TryMoveCard(card, m_TmpNextPos, ITER_RESULT_MOVE) != eMoveResult.SUCCESS)
                    m_Events = null;
                return ITER_RESULT_MOVE;
            case eState.COMPLETE:
                Dispose();
                m_Events?.ev_OnMoveFromPos?.Invoke(m_TmpLastPos);
                m_Events?.ev_OnMoveToPos?.Invoke(m_TmpNextPos);
                return IterConst.SOME_WORK;
        }
        Assert.Check(false, $"BS_retreatPerpendicularly.DoIteration_w: unknown state {m_State}");
        return IterConst.DO_NOTHING;
    }
}
