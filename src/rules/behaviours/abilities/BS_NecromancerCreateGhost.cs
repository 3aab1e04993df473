namespace GameModel;

/// <summary>Brings the last killed card of the necromancer's player back as a ghost.</summary>
public sealed class BS_NecromancerCreateGhost : Bloodsucker
{
    public enum eState
    {
        WAITING_BEFORE_CREATE_GHOST,
        SELF_PARTICLE,
        CREATING_GHOST,
        COMPLETE,
    }

    eState m_State;
    float m_PercentPowerCardAfterResurrection_01;
    Action<ICard>? m_OnCreateGhost;
    ICard? m_CreatedCard;

    public override bool pr_IsTransient => true;

    /// <param name="percentPowerCardAfterResurrection_01">Factor on the attack strength of the ghost.</param>
    public void Init(float percentPowerCardAfterResurrection_01, Action<ICard>? onCreateGhost)
    {
        m_PercentPowerCardAfterResurrection_01 = percentPowerCardAfterResurrection_01;
        m_OnCreateGhost = onCreateGhost;
    }

    protected override IterResult StartPlayerTurnIteration_w()
    {
        var necromancer = MyCard.IRead;
        switch (m_State)
        {
            case eState.WAITING_BEFORE_CREATE_GHOST:
                m_State = eState.SELF_PARTICLE;
                return IterConst.NECROMANCER_WAIT_BEFORE_CREATE_GHOST;
            case eState.SELF_PARTICLE:
                m_State = eState.CREATING_GHOST;
                pr_CardEvents.OnNecromancerBeforeReanimateCard(necromancer.GetId());
                return IterConst.NECROMANCER_BEFORE_CREATE_GHOST;
            case eState.CREATING_GHOST:
                m_CreatedCard = CreateCard();
                if (m_CreatedCard is null)
                    return IterConst.DO_NOTHING;
                m_State = eState.COMPLETE;
                var isGhostCreated = MyCard.TryToCreateBloodsuckerOnAnotherCard<BS_Ghost>(m_CreatedCard, ghost => ghost.Init(m_PercentPowerCardAfterResurrection_01));
                Assert.Check(isGhostCreated, "BS_NecromancerCreateGhost.DoIteration_w: isGhostCreated = false");
                pr_CardEvents.OnNecromancerReanimateCard(necromancer.GetId(), m_CreatedCard.GetId());
                return IterConst.NECROMANCER_CREATE_GHOST;
            case eState.COMPLETE:
                m_OnCreateGhost?.Invoke(m_CreatedCard!);
                Dispose();
                return IterConst.DO_NOTHING;
        }
        return UnknownState(m_State);
    }

    // If there was no free position, the attempt ends with this simulation. The necromancer tries again at the start of a later turn.
    protected override void EndTurn_w() => Dispose();

    ICard? CreateCard()
    {
        var necromancer = MyCard.IRead;
        var player = necromancer.GetPlayer();
        return GetModelContext().GetPlayerStack(player).GetLastKilledCard() is { } killed
            && GetModelContext().GetField().pr_SavePlaceOnFieldFinder.TryToGetFreePos(player, eSavePlace.NOT_UNNDER_ATTACK, true, out var pos)
            ? MyCard.TryToCreateAndPush(killed, necromancer, pos, null, 1)
            : null;
    }
}
