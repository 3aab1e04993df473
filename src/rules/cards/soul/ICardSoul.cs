namespace GameModel;

/// <summary>A card's numbers: health, attack, and what behaviours have changed in them.</summary>
public interface ICardSoul
{
    ICardInfo GetCardInfo();
    float GetCurrentAttackStrength();
    float GetCurrentHealth();
    bool IsWithFullHealth();
    bool IsWithEmptyHealth();
    bool IsCanMove();
    /// <summary>Hits of that type do nothing to the card.</summary>
    bool IsSendDamageLocked(eDamageType damageType);
}

/// <summary>For damage and healing.</summary>
public interface ICardSoulWrite : ICardSoul
{
    float GetPotentialDamage(eDamageType damageType, float damage);
    /// <summary>Answers what remains of the damage after resistances, before the player's limit.</summary>
    float SendDamage(float damage, eDamageType damageType, ICard? card);
    /// <summary>One hit of several types; each is reduced on its own.</summary>
    float SendDamage(Dictionary<eDamageType, float> damage, ICard? card);
    float GetPotentialFullHealth();
    float GetPotentialHealth(float health);
    void SendHealth(float health, ICard? fromCard);
    void SendFullHealth(ICard? fromCard);
}

/// <summary>
/// For behaviours: hits and heals, and the locks and factors that they put on their card. Every entry carries the id
/// of whoever made it, and only that one takes it away again.
/// </summary>
public interface ICardSoul_forSuckers : ICardSoulWrite
{
    void LockCardActionInstantiateFromMe(eCardActionType actionType, eCardSoulModifierMode mode, int objId);
    void UnLockCardActionInstantiateFromMe(eCardActionType actionType, int objId);
    bool IsLockCardActionInstantiateFromMe(eCardActionType actionType);
    bool IsLockCardActionInstantiateFromMe(eCardActionType actionType, eCardSoulModifierMode mode);
    /// <summary>The first lock of a type disables the card's behaviours of that type.</summary>
    void LockCardActionAddToMe(eCardActionType actionType, eCardSoulModifierMode mode, int objId);
    void UnLockCardActionAddToMe(eCardActionType actionType, int objId);
    bool IsLockCardActionAddToMe(eCardActionType actionType);
    bool IsLockCardActionAddToMe(eCardActionType actionType, eCardSoulModifierMode mode);
    void PushSendDamageMulCoef(float coef, eDamageType damageType, eCardSoulModifierMode mode, int objId);
    void PopSendDamageMulCoef(eDamageType damageType, int objId);
    void LockCreateCard(int id);
    void UnLockCreateCard(int id);
    void LockCreateCell(int id);
    void UnLockCreateCell(int id);
    void PushAttackMulCoef(int id, float coef);
    void PopAttackMulCoef(int id);
    void LockCardSoulIsMoveble(int id);
    void UnLockCardSoulIsMoveble(int id);
    void PushCardSoulDropManaMulCoef(int id, float coef);
    void PopCardSoulDropManaMulCoef(int id);
    void PushCardSoulDropManaInc(int id, float coef);
    void PopCardSoulDropManaInc(int id);
}

/// <summary>For the card that owns the soul.</summary>
public interface ICardSoul_internal : ICardSoulWrite, ICardSoul_forSuckers
{
    /// <summary>Counts only factors of that mode.</summary>
    bool IsSendDamageLocked(eDamageType damageType, eCardSoulModifierMode mode);
    bool IsCanCreateCard(eCard card);
    bool IsCanCreateCell(eCell cell);
    float GetDropManaCount();
    void Dispose();
    ICardSoul_internal CloneMe(int revisionNum, IModelContext modelContext, ICard_forSoul cardForSoul);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize(ICardInfoContainer cardInfoContainer);
}
