namespace GameModel;

/// <summary>Starts the move of the card that the player has swiped. Everything that follows is done by the objects on the field.</summary>
public sealed class TurnCommand_attack(int x, int y, eDir direction) : TurnCommand(eTurnCommand.ATTACK, eServerLogicProfilerStage.MODEL_TURN_CMD_ATTACK)
{
    protected override void Start_w()
    {
        GetModelContext().pr_HolidayEventsManager.OnCmdAttackStart();
        GetModelContext().pr_BattleQuestsManager.OnAttackCommandStart(pr_TurnPlayer);
        var card = GetModelContext().GetFieldWrite().GetCardWrite(x, y);
        Assert.Check(card is not null, "TurnCommand_attack.Start_w: card == null");
        pr_Events.OnPlayerAttack();
        card?.PlayerMove(direction);
    }

    protected override void End_w()
    {
        GetModelContext().pr_BattleQuestsManager.OnAttackCommandEnd(pr_TurnPlayer);
        GetModelContext().pr_HolidayEventsManager.OnCmdAttackEnd();
    }
}
