using System.Runtime.InteropServices;

namespace GameModel;

/// <summary>Controls the order in which the cards and special cells on the field act in an iteration.</summary>
public interface IDoIterationManager
{
    /// <summary>
    /// Lets a card act before the others, from the next iteration until the end of the current command. The card that was brought
    /// to the front last acts first.
    /// </summary>
    void BringToFront(ICard card);
}

/// <summary>Executes the iterations of a command on the cards and special cells on the field.</summary>
public interface IDoIterationManagerWrite : IDoIterationManager
{
    eTurnCommandResult DoIteration(eTurnCommand commandType);
    void AfterIterations(eTurnCommand commandType);
    void ResetOrder();
    IDoIterationManagerWrite CloneMe(int revisionNum, ICardMatrixWrite cardsMatrix, ICellMatrixWrite cellsMatrix, ICloneCardsComparer cloneCardsComparer);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize(ICardsSerializer cardSerializer);
}

/// <summary>
/// Lets the cards and special cells act column by column. Cards that were passed to <see cref="BringToFront"/> act first, together with
/// the special cells under them. The order is determined before the first object acts, so that each acts only once in an iteration,
/// even if it moves meanwhile.
/// </summary>
public sealed class DoIterationManager : IDoIterationManagerWrite
{
    public enum eMsg
    {
        ORDER,
        CARDS_ORDER,
    }

    /// <summary>Keys of the coordinates of one position in <see cref="eMsg.ORDER"/>, the order in which the objects on the field act.</summary>
    public enum eOrder
    {
        POS_X,
        POS_Y,
    }

    int m_RevisionNum = 1;
    readonly ICardMatrixWrite m_CardsMatrix;
    readonly ICellMatrixWrite m_CellsMatrix;
    readonly sPos[] m_Order;
    readonly List<ICard> m_CardsOrder = [];
    readonly List<(Cell? Cell, Card? Card)> m_Plan = [];
    // pr_ChangesCount of both grids when m_Plan was created. While the counters stay the same, m_Plan is reused.
    (int Cards, int Cells) m_PlanChanges = (-1, -1);
    bool m_IsDefaultOrder;

    public DoIterationManager(ICardMatrixWrite cardsMatrix, ICellMatrixWrite cellsMatrix)
    {
        m_CardsMatrix = cardsMatrix;
        m_CellsMatrix = cellsMatrix;
        m_Order = new sPos[cellsMatrix.GetXCount() * cellsMatrix.GetYCount()];
        ResetOrder();
    }

    public DoIterationManager(NetMessage msgBase, ICardsSerializer cardSerializer, ICardMatrixWrite cardsMatrix, ICellMatrixWrite cellsMatrix)
        : this(cardsMatrix, cellsMatrix)
    {
        var msg = msgBase.To<eMsg>();
        var order = msg.GetNetArray(eMsg.ORDER)?.Select(ReadPos).ToArray() ?? [];
        if (order.Distinct().Count() != m_Order.Length || order.Length != m_Order.Length)
            throw new InvalidDataException("DoIterationManager: the order does not name every position once");
        order.CopyTo(m_Order, 0);
        m_IsDefaultOrder = false;
        foreach (var index in msg.GetNetArray(eMsg.CARDS_ORDER) ?? NetMessage.CreateArray())
            if (cardSerializer.GetCardByIndex(index.ToInt()) is { } card)
                m_CardsOrder.Add(card);

        sPos ReadPos(NetValue value)
        {
            var pos = value.ToNetMessage()?.To<eOrder>();
            var (x, y) = (pos?.GetInt(eOrder.POS_X) ?? -1, pos?.GetInt(eOrder.POS_Y) ?? -1);
            return cellsMatrix.IsAreaOutOfRange(x, y) ? throw new InvalidDataException("DoIterationManager: a position off the field") : new(x, y);
        }
    }

    public void BringToFront(ICard card)
    {
        m_CardsOrder.Remove(card);
        m_CardsOrder.Add(card);
        m_PlanChanges = (-1, -1);
    }

    void MoveToFront(sPos pos)
    {
        var at = Array.FindIndex(m_Order, other => other.IsPosIdentical(pos));
        Array.Copy(m_Order, 0, m_Order, 1, at);
        m_Order[0] = pos;
        m_IsDefaultOrder = false;
    }

    void MakePlan()
    {
        foreach (var card in m_CardsOrder)
            if (!card.IsDisposed())
                MoveToFront(card.GetPosition());

        m_Plan.Clear();
        foreach (var pos in m_Order)
        {
            foreach (var cell in m_CellsMatrix.Get_toUpWrite(pos.x, pos.y))
                m_Plan.Add((cell, null));
            if (m_CardsMatrix.GetWrite(pos.x, pos.y) is { } card)
                m_Plan.Add((null, card));
        }
    }

    public eTurnCommandResult DoIteration(eTurnCommand commandType)
    {
        var changes = (m_CardsMatrix.pr_ChangesCount, m_CellsMatrix.pr_ChangesCount);
        if (changes != m_PlanChanges)
        {
            MakePlan();
            m_PlanChanges = changes;
        }

        var result = eTurnCommandResult.DO_NOTHING;
        foreach (var (cell, card) in CollectionsMarshal.AsSpan(m_Plan))
            result = ResultIterationMergeStrategy.Merge(card is not null ? card.DoIteration(commandType) : cell!.DoIteration(commandType), result);
        return result;
    }

    public void AfterIterations(eTurnCommand commandType)
    {
        foreach (var card in m_CardsMatrix.GetAllCellsWrite())
            card.AfterIteration(commandType);
    }

    public void ResetOrder()
    {
        m_CardsOrder.Clear();
        if (m_IsDefaultOrder)
            return;
        m_IsDefaultOrder = true;
        m_PlanChanges = (-1, -1);
        var rows = m_CellsMatrix.GetYCount();
        for (var i = 0; i < m_Order.Length; i++)
            m_Order[i] = new(i / rows, i % rows);
    }

    public IDoIterationManagerWrite CloneMe(int revisionNum, ICardMatrixWrite cardsMatrix, ICellMatrixWrite cellsMatrix, ICloneCardsComparer cloneCardsComparer)
    {
        var clone = new DoIterationManager(cardsMatrix, cellsMatrix) { m_RevisionNum = revisionNum, m_IsDefaultOrder = m_IsDefaultOrder };
        m_Order.CopyTo(clone.m_Order, 0);
        foreach (var card in m_CardsOrder)
            if (cloneCardsComparer.GetNewCard(card) is { } newCard)
                clone.m_CardsOrder.Add(newCard);
        return clone;
    }

    public bool IsCorrectRevision(int revisionNum) => m_RevisionNum == revisionNum;

    public NetMessage Serialize(ICardsSerializer cardSerializer)
    {
        var msg = NetMessage.CreateMessage<eMsg>();
        var order = msg.CreateNetArray(eMsg.ORDER);
        foreach (var pos in m_Order)
        {
            var element = NetMessage.CreateMessage<eOrder>();
            element.Set(eOrder.POS_X, pos.x);
            element.Set(eOrder.POS_Y, pos.y);
            order.Add(element);
        }
        var cardsOrder = msg.CreateNetArray(eMsg.CARDS_ORDER);
        foreach (var card in m_CardsOrder)
            cardsOrder.Add(cardSerializer.GetCardIndex(card));
        return msg;
    }
}
