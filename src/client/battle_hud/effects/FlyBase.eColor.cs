partial class FlyBase
{
    /// <summary>What a flying number tells.</summary>
    public enum eColor { HEALTH, YOU_DAMAGE, OPPONENT_DAMAGE, DEBUFF_ATTACK, BUFF_ATTACK, MANA }
}
