namespace GameModel;

/// <summary>A card that withdraws after its attack, in the retreat phase of the same turn.</summary>
public abstract class Retreater : Card
{
    public new enum eMsg
    {
        IS_NEED_TO_RETREAT,
    }

    protected bool m_IsNeedToRetreat;

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>().Bool(eMsg.IS_NEED_TO_RETREAT, ref m_IsNeedToRetreat);

    protected override IterResult OnMeetCard_w(ICard card)
    {
        var answer = base.OnMeetCard_w(card);
        m_IsNeedToRetreat |= !answer.pr_IsDoNothing;
        return answer;
    }

    protected override void StartCommand_w(eTurnCommand commandType)
    {
        if (commandType == eTurnCommand.RETREAT && Take(ref m_IsNeedToRetreat))
            Retreat_w();
    }

    protected abstract void Retreat_w();
}
