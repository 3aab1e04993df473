using GameModel;

namespace FieldObservers;

/// <summary>A picture of the battle field as its events tell it.</summary>
public interface IFieldObserver
{
    int pr_FieldWidth { get; }
    int pr_FieldHeight { get; }
    int pr_IterantionsNum { get; }
    IFieldCard[] GetCards(ePlayer player);
    IFieldCard[] GetCards_onlyMovable(ePlayer player);
    IFieldCell[] GetCells(ePlayer player);
    IFieldCard? GetCard(sPos pos);
    IFieldCell? GetCell(sPos pos);
}

public interface IFieldCard
{
    ePlayer pr_Player { get; }
    eCard pr_Type { get; }
    sPos pr_Pos { get; }
    float pr_Health { get; }
    float pr_DefaultDamage { get; }
    IFieldCardMove[] pr_PotentialMoves { get; }
    /// <summary>Cleared for a while, it shows the field without this card.</summary>
    bool pr_IsOnField { get; set; }
}

public interface IFieldCell
{
    ePlayer pr_Player { get; }
    eCell pr_Type { get; }
    sPos pr_Pos { get; }
    float pr_Damage { get; }
}

public interface IFieldCardMove
{
    IFieldCard pr_Card { get; }
    eDir pr_Dir { get; }
    eMovingCardPotentialResult pr_PotentialResult { get; }
}
