namespace GameModel;

/// <summary>Lets its card retreat by one position, straight back.</summary>
public sealed class BS_retreatBack : Retreat
{
    eDir m_BackDirection;

    public void Init(eDir backDirection, IterResult waitingBeforeRetreat)
    {
        m_BackDirection = backDirection;
        m_WaitingBeforeMoving = waitingBeforeRetreat;
        if (!IsCanEnter(GetNextPos()))
            Dispose();
    }

    sPos GetNextPos() => MyCard.IRead.GetPosition().GetNext(m_BackDirection);

    protected override eDir GetDirection_w() => m_BackDirection;

    protected override IterResult Move_w()
    {
        if (!TryToEnter(GetNextPos()))
        {
            Dispose();
            return IterConst.DO_NOTHING;
        }
        pr_CardEvents.OnRetreatStart(MyCard.IRead.GetId());
        return ITER_RESULT_MOVE;
    }
}
