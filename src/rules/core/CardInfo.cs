using ProfConfig;

namespace Game;

public sealed class CardInfo : ICardInfo
{
    public enum eKey
    {
        ATTACK_STRENGTH,
        CARD_TYPE,
        HEALTH,
        LEVEL,
        MANA,
        RARITY,
    }

    readonly float m_AttackStrength;
    readonly eCard m_CardType;
    readonly float m_Health;
    readonly int m_Level;
    readonly float m_Mana;
    readonly eCardRarity m_Rarity;

    /// <param name="level">0 takes the level from the player's own collection.</param>
    public CardInfo(
        float attackStrength, eCard card, float health, int level, float mana, eCardRarity rarity,
        ILocalPlayer? localPlayer = null)
    {
        m_AttackStrength = attackStrength;
        m_CardType = card;
        m_Health = health;
        m_Level = level != 0 ? level : (localPlayer ?? ILocalPlayer.NEUTRAL).GetCardLevel(card);
        m_Mana = mana;
        m_Rarity = rarity;
    }

    public CardInfo(NetMessage netMessage)
    {
        var message = netMessage.To<eKey>();
        m_AttackStrength = message.GetFloat(eKey.ATTACK_STRENGTH);
        m_CardType = message.GetEnum<eCard>(eKey.CARD_TYPE);
        m_Health = message.GetFloat(eKey.HEALTH);
        m_Level = message.GetInt(eKey.LEVEL);
        m_Mana = message.GetFloat(eKey.MANA);
        m_Rarity = message.GetEnum<eCardRarity>(eKey.RARITY);
    }

    /// <summary>Whether these numbers can be those of a card; a damaged snapshot may hold anything.</summary>
    public bool IsSound() =>
        m_CardType is >= 0 and < eCard._END && m_Rarity is >= 0 and < eCardRarity._END
        && float.IsFinite(m_AttackStrength) && float.IsFinite(m_Health) && float.IsFinite(m_Mana);

    public eCard GetCardType() => m_CardType;
    public float GetAttackStrength() => m_AttackStrength;
    public float GetHealth() => m_Health;
    public int GetLevel() => m_Level;
    public eCardRarity GetRarity() => m_Rarity;
    public float GetManaCount() => m_Mana;

    public NetMessage Serialize()
    {
        var message = new Msg<eKey>();
        message.Set(eKey.ATTACK_STRENGTH, m_AttackStrength);
        message.Set(eKey.CARD_TYPE, m_CardType);
        message.Set(eKey.HEALTH, m_Health);
        message.Set(eKey.LEVEL, m_Level);
        message.Set(eKey.MANA, m_Mana);
        message.Set(eKey.RARITY, m_Rarity);
        return message;
    }

    public bool IsIdentical(ICardInfo cardInfo) =>
        IsNear(m_AttackStrength, cardInfo.GetAttackStrength())
        && m_CardType == cardInfo.GetCardType()
        && IsNear(m_Health, cardInfo.GetHealth())
        && m_Level == cardInfo.GetLevel()
        && IsNear(m_Mana, cardInfo.GetManaCount())
        && m_Rarity == cardInfo.GetRarity();

    static bool IsNear(float own, float other) => !(Math.Abs(own - other) > 0.01);
}
