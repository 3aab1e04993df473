namespace Game;

/// <summary>The battle numbers of one card.</summary>
public interface ICardInfo
{
    eCard GetCardType();
    float GetAttackStrength();
    float GetHealth();
    int GetLevel();
    eCardRarity GetRarity();
    float GetManaCount();
    NetMessage Serialize();

    /// <summary>Numbers that differ by no more than a hundredth count as the same.</summary>
    bool IsIdentical(ICardInfo cardInfo);
}
