using ProfConfig;

namespace GameModel;

/// <summary>
/// Created by a dying light elemental for some turns. It strikes an enemy that it runs into or that hurts it, and then
/// disappears. It also disappears when anything else stops it, or when it steps on an enemy trap, which it destroys.
/// </summary>
public sealed class Card_SysRay : Card
{
    public new enum eMsg
    {
        RAYS_LIFE_TURNS,
    }

    int m_RaysLifeTurns;

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>().Int(eMsg.RAYS_LIFE_TURNS, ref m_RaysLifeTurns);

    protected override bool IsMarkInCardStackAsKilled_w() => false;
    protected override void Init_w() => m_RaysLifeTurns = GetCardConfigModule<SysRayModule>().pr_RaysLifeTime;

    protected override void PlayerMove_w(eDir dir) => Run(dir, new() { ev_OnComplateMoveWithoutCardInteraction = RemoveSelf }, OnMeetCard_w);

    protected override IterResult OnMeetCard_w(ICard card)
    {
        if (IsEnemy(card))
            HitAndVanish(card);
        else
            RemoveSelf();
        return IterConst.SOME_WORK;
    }

    void HitAndVanish(ICard enemy) => Hit(enemy, events: new() { ev_OnBeforeDestroy = RemoveSelf });

    protected override void OnCardDamage_w(float damage, ICard? card)
    {
        if (card is not null && GetModelContext().GetCurrentCommand() == eTurnCommand.ATTACK && IsEnemy(card))
            HitAndVanish(card);
    }

    protected override void OnBeforeMoveToPos_w(sPos pos, int moveIterationsCount) => BreakTraps(pos, traps =>
    {
        pr_Events.OnSysRayBreakTrapsAndDestroy(GetId(), traps, moveIterationsCount);
        RemoveSelf();
    });

    protected override void StartCommand_w(eTurnCommand commandType)
    {
        if (commandType == eTurnCommand.START_PLAYER_TURN)
            m_RaysLifeTurns--;
        else if (commandType == eTurnCommand.END_PLAYER_TURN && m_RaysLifeTurns < 1)
            RemoveSelf();
    }

    protected override void OnPenalty_w() => RemoveSelf();
}
