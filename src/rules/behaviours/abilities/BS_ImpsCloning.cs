namespace GameModel;

/// <summary>Splits its card into imps, which fly to free positions.</summary>
public sealed class BS_ImpsCloning : Bloodsucker
{
    public enum eState
    {
        WAITING_BEFORE_CLONING,
        CLONING_PART_1,
        CLONING_PART_2,
        WAITING_AFTER_CLONING,
        COMPLETE,
    }

    eState m_State;
    int m_ImpsCount;
    Action? m_OnCloningComplete;
    readonly List<(int Id, sPos Pos)> m_ImpsIds = [];

    public override bool pr_IsTransient => true;

    public void Init(int impsCount, Action? onCloningComplete)
    {
        m_ImpsCount = impsCount;
        m_OnCloningComplete = onCloningComplete;
    }

    protected override IterResult StartPlayerTurnIteration_w()
    {
        switch (m_State)
        {
            case eState.WAITING_BEFORE_CLONING:
                m_State = eState.CLONING_PART_1;
                return IterConst.IMPS_WAIT_BEFOR_CLONING;
            case eState.CLONING_PART_1:
                m_State = eState.CLONING_PART_2;
                for (var i = 0; i < m_ImpsCount; i++)
                    CreateImp();
                return IterConst.IMPS_CLONING_SPEED_PART_1;
            case eState.CLONING_PART_2:
                m_State = eState.WAITING_AFTER_CLONING;
                foreach (var (id, pos) in m_ImpsIds)
                    pr_CardEvents.OnImpStartMoveToEndPos(id, pos, IterConst.IMPS_CLONING_SPEED_PART_2.pr_IterationsCount);
                pr_CardEvents.OnImpParentHide(MyCard.IRead.GetId());
                return IterConst.IMPS_CLONING_SPEED_PART_2;
            case eState.WAITING_AFTER_CLONING:
                m_State = eState.COMPLETE;
                foreach (var (id, _) in m_ImpsIds)
                    pr_CardEvents.OnImpMoveComplete(id);
                return IterConst.IMPS_WAITING_AFTER_CLONING;
            case eState.COMPLETE:
                Dispose();
                m_OnCloningComplete?.Invoke();
                return IterConst.SOME_WORK;
        }
        return UnknownState(m_State);
    }

    void CreateImp()
    {
        var card = MyCard.IRead;
        if (!GetModelContext().GetField().pr_SavePlaceOnFieldFinder.TryToGetFreePos(card.GetPlayer(), eSavePlace.NOT_UNNDER_ATTACK, true, out var pos))
        {
            Assert.Check(false, "Card_Imps.StartPlayerTurnIteration_w: can't get free position");
            return;
        }
        if (MyCard.TryToCreateAndPush(eCard.SYS_IMP, card, pos, null, IterConst.IMPS_CLONING_SPEED_PART_1.pr_IterationsCount) is not { } imp)
        {
            Assert.Check(false, "Card_Imps.StartPlayerTurnIteration_w: can't create new card");
            return;
        }
        pr_CardEvents.OnImpCreate(imp.GetId(), card.GetPosition());
        m_ImpsIds.Add((imp.GetId(), pos));
    }
}
