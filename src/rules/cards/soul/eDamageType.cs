public enum eDamageType
{
    /// <summary>Damage to the cards of a player whose turn time has run out.</summary>
    PENALTY = 0,
    ATTACK = 1,
    POISON = 2,
    FIRE = 3,
    COLD = 4,
    ELECTRICITY = 5,
    _END = 6,
}
