namespace GameModel;

/// <summary>
/// At the start of her player's turn, she removes all special cells of the opponent, such as traps, from the field. Strikes
/// without a push.
/// </summary>
public sealed class Card_Mistress : Card
{
    public new enum eMsg
    {
        IS_CAN_REMOVE_ALL_CELLS,
    }

    bool m_IsCanRemoveAllCells;

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>().Bool(eMsg.IS_CAN_REMOVE_ALL_CELLS, ref m_IsCanRemoveAllCells);

    protected override void StartCommand_w(eTurnCommand commandType) => m_IsCanRemoveAllCells |= commandType == eTurnCommand.START_PLAYER_TURN;

    protected override IterResult StartPlayerTurnIteration_w()
    {
        if (GetModelContext().GetTurnContext()!.GetCurTurnPlayer() != GetPlayer() || !Take(ref m_IsCanRemoveAllCells))
            return IterConst.DO_NOTHING;
        var cells = GetOpponentCells(GetField().GetAllCells());
        if (cells.Length == 0 || !IsCanUseIndividualAbility())
            return IterConst.DO_NOTHING;
        pr_Events.OnMistressRemoveCells(GetId(), [.. cells.Select(cell => cell.GetId())]);
        Wait(IterConst.MISTRESS_REMOVE_CELLS, () =>
        {
            // Another mistress may have removed some of these cells during the pause.
            foreach (var cell in cells.Intersect(GetField().GetAllCells()))
                GetField().PopAndDestroy(cell);
            return IterConst.SOME_WORK;
        });
        return IterConst.SOME_WORK;
    }

    ICell[] GetOpponentCells(ICell[] allCells) => Array.FindAll(allCells, cell => cell.GetPlayer() != GetPlayer());
}
