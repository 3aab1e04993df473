namespace GameModel;

/// <summary>Flags that a card keeps until the current phase of the turn ends (see <see cref="eTurnCommand"/>).</summary>
public enum eCardAttibute
{
    /// <summary>Set when the card has become part of a line of cards that an enemy pushes.</summary>
    CHAIN_ATTACK_MOVE_ALL = 0,
    _END = 1,
}
