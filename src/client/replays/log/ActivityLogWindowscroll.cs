/// <summary>The scrollable list in the window with the player's own battles.</summary>
public sealed class ActivityLogWindowscroll : ReplayList<sActivityLogRecord, ActivityLogWindow_replayView>
{
    protected override ActivityLogWindow_replayView NewCard(SceneObject parent) => ActivityLogWindow_replayView.New(parent, m_PlayerInfo);
    protected override void ReInitData(ActivityLogWindow_replayView card, sActivityLogRecord item) => card.Init(item.record, item.dTime_sec, item.cupsCount);
    protected override string GetRecordId(sActivityLogRecord item) => item.record.pr_RecordId;
}
