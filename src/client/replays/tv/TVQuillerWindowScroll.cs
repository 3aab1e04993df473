/// <summary>The scrollable list in the window of the replay TV.</summary>
public sealed class TVQuillerWindowScroll : ReplayList<sBattleRecord, TVQuillerWindow_replayView>
{
    protected override TVQuillerWindow_replayView NewCard(SceneObject parent) => TVQuillerWindow_replayView.New(parent, m_PlayerInfo);
    protected override void ReInitData(TVQuillerWindow_replayView card, sBattleRecord item) => card.Init(item.record, item.dTime_sec, item.viewsCount);
    protected override string GetRecordId(sBattleRecord item) => item.record.pr_RecordId;
}
