namespace GameModel;

/// <summary>Teleports its card to a free position anywhere on the field.</summary>
public sealed class BS_TeleportToRandomPlace : Bloodsucker
{
    public enum eState
    {
        TELEPORT_WAITING_BEFORE,
        TELEPORTING,
        TELEPORT_WAITING_AFTER,
        COMPLETE,
    }

    public new enum eMsg
    {
        STATE,
        POS_X,
        POS_Y,
        IS_TELEPORT_TO_SAVE_PLACE,
    }

    eState m_State;
    sPos? m_Destination;
    bool m_IsTeleportToSavePlace;

    /// <param name="isTeleportToSavePlace">True to prefer a safe position, which no enemy can attack and which has no trap or other object.</param>
    public void Init(bool isTeleportToSavePlace) => m_IsTeleportToSavePlace = isTeleportToSavePlace;

    /// <summary>Destination of the card; its current position if no other was found.</summary>
    public sPos pr_ToPos => m_Destination ?? MyCard.IRead.GetPosition();

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>()
        .Enum(eMsg.STATE, ref m_State)
        .Pos(eMsg.POS_X, eMsg.POS_Y, ref m_Destination)
        .Bool(eMsg.IS_TELEPORT_TO_SAVE_PLACE, ref m_IsTeleportToSavePlace);

    protected override IterResult DoIteration_w(eTurnCommand commandType)
    {
        var card = MyCard.IRead;
        switch (m_State)
        {
            case eState.TELEPORT_WAITING_BEFORE:
                m_State = eState.TELEPORTING;
                m_Destination = FindPos();
                pr_CardEvents.OnTeleportRetreatStart(card.GetId(), pr_ToPos);
                return IterConst.TELEPORT_WAITING_BEFORE;
            case eState.TELEPORTING:
                m_State = eState.TELEPORT_WAITING_AFTER;
                pr_CardEvents.OnTeleporting(card.GetId(), pr_ToPos);
                GetModelContext().GetField().TryMoveCard(card, pr_ToPos, new(0));
                return IterConst.TELEPORTING;
            case eState.TELEPORT_WAITING_AFTER:
                m_State = eState.COMPLETE;
                pr_CardEvents.OnTeleportComplete(card.GetId());
                return IterConst.TELEPORT_WAITING_AFTER;
        }
        Dispose();
        return IterConst.DO_NOTHING;
    }

    sPos? FindPos()
    {
        var finder = GetModelContext().GetField().pr_SavePlaceOnFieldFinder;
        var player = MyCard.IRead.GetPlayer();
        var safety = m_IsTeleportToSavePlace ? eSavePlace.NOT_UNNDER_ATTACK : eSavePlace.NOT_MATTER;
        finder.PushLockedPosition(MyCard.IRead.GetPosition());
        var isFound = finder.TryToGetFreePos(player, safety, m_IsTeleportToSavePlace, out var pos);
        finder.UnlockAllPositions();
        return isFound || finder.TryToGetFreePos(player, safety, m_IsTeleportToSavePlace, out pos) ? pos : null;
    }
}
