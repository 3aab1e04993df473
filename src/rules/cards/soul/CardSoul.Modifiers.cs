namespace GameModel;

public sealed partial class CardSoul
{
    ActionLocks m_LocksOnActionsByMe = new();
    ActionLocks m_LocksOnActionsToMe = new();
    DamageFactors m_DamageFactors = new();
    IdLock m_CreateCardLock = new();
    IdLock m_CreateCellLock = new();
    Coefs m_AttackFactors = new();
    IdLock m_MoveLock = new();
    Coefs m_DropManaFactors = new();
    Coefs m_DropManaBonuses = new();

    public bool IsCanMove() => !m_MoveLock.pr_IsLocked;
    public bool IsCanCreateCard(eCard card) => !m_CreateCardLock.pr_IsLocked;
    public bool IsCanCreateCell(eCell cell) => !m_CreateCellLock.pr_IsLocked;
    public bool IsSendDamageLocked(eDamageType damageType) => m_DamageFactors.GetMulCoef(damageType) <= float.Epsilon;
    public bool IsSendDamageLocked(eDamageType damageType, eCardSoulModifierMode mode) => m_DamageFactors.GetMulCoef(damageType, mode) <= float.Epsilon;

    public void LockCardActionInstantiateFromMe(eCardActionType actionType, eCardSoulModifierMode mode, int objId) => m_LocksOnActionsByMe.Lock(actionType, mode, objId);
    public void UnLockCardActionInstantiateFromMe(eCardActionType actionType, int objId) => m_LocksOnActionsByMe.UnLock(actionType, objId);
    public bool IsLockCardActionInstantiateFromMe(eCardActionType actionType) => m_LocksOnActionsByMe.IsLocked(actionType);
    public bool IsLockCardActionInstantiateFromMe(eCardActionType actionType, eCardSoulModifierMode mode) => m_LocksOnActionsByMe.IsLocked(actionType, mode);
    public bool IsLockCardActionAddToMe(eCardActionType actionType) => m_LocksOnActionsToMe.IsLocked(actionType);
    public bool IsLockCardActionAddToMe(eCardActionType actionType, eCardSoulModifierMode mode) => m_LocksOnActionsToMe.IsLocked(actionType, mode);

    public void LockCardActionAddToMe(eCardActionType actionType, eCardSoulModifierMode mode, int objId)
    {
        var wasLocked = m_LocksOnActionsToMe.IsLocked(actionType);
        m_LocksOnActionsToMe.Lock(actionType, mode, objId);
        if (!wasLocked && m_LocksOnActionsToMe.IsLocked(actionType))
            m_CardForSoul.OnLockCardAction(actionType);
    }

    public void UnLockCardActionAddToMe(eCardActionType actionType, int objId)
    {
        var wasLocked = m_LocksOnActionsToMe.IsLocked(actionType);
        m_LocksOnActionsToMe.UnLock(actionType, objId);
        if (wasLocked && !m_LocksOnActionsToMe.IsLocked(actionType))
            m_CardForSoul.OnUnlockCardAction(actionType);
    }

    public void PushSendDamageMulCoef(float coef, eDamageType damageType, eCardSoulModifierMode mode, int objId) => m_DamageFactors.Push(coef, damageType, mode, objId);
    public void PopSendDamageMulCoef(eDamageType damageType, int objId) => m_DamageFactors.Pop(damageType, objId);
    public void LockCreateCard(int id) => m_CreateCardLock.Lock(id);
    public void UnLockCreateCard(int id) => m_CreateCardLock.UnLock(id);
    public void LockCreateCell(int id) => m_CreateCellLock.Lock(id);
    public void UnLockCreateCell(int id) => m_CreateCellLock.UnLock(id);
    public void LockCardSoulIsMoveble(int id) => m_MoveLock.Lock(id);
    public void UnLockCardSoulIsMoveble(int id) => m_MoveLock.UnLock(id);
    public void PushCardSoulDropManaMulCoef(int id, float coef) => m_DropManaFactors.Push(id, coef);
    public void PopCardSoulDropManaMulCoef(int id) => m_DropManaFactors.Pop(id);
    public void PushCardSoulDropManaInc(int id, float coef) => m_DropManaBonuses.Push(id, coef);
    public void PopCardSoulDropManaInc(int id) => m_DropManaBonuses.Pop(id);

    public void PushAttackMulCoef(int id, float coef)
    {
        m_AttackFactors.Push(id, coef);
        m_CardForSoul.OnUpdateCardDamageInfo();
    }

    public void PopAttackMulCoef(int id)
    {
        m_AttackFactors.Pop(id);
        m_CardForSoul.OnUpdateCardDamageInfo();
    }

    public void Dispose()
    {
        m_CreateCardLock = new();
        m_CreateCellLock = new();
        m_AttackFactors = new();
        m_MoveLock = new();
        m_DropManaFactors = new();
    }

    void WriteModifiers(Msg<eMsg> msg)
    {
        Write(eMsg.CARDS_ACTIONS_LOCK_INSTANTIATE_FROM_ME, m_LocksOnActionsByMe.Serialize());
        Write(eMsg.CARDS_ACTIONS_LOCK_ADD_TO_ME, m_LocksOnActionsToMe.Serialize());
        Write(eMsg.SEND_DAMAGE_MUL_COEF, m_DamageFactors.Serialize());
        Write(eMsg.IS_CAN_CREATE_CARD, m_CreateCardLock.Serialize());
        Write(eMsg.IS_CAN_CREATE_CELL, m_CreateCellLock.Serialize());
        Write(eMsg.ON_CARD_SOUL_GET_ATTACK_MUL_COEF, m_AttackFactors.Serialize());
        Write(eMsg.ON_CARD_SOUL_IS_MOVEBLE, m_MoveLock.Serialize());
        Write(eMsg.ON_CARD_SOUL_DROP_MANA_MUL_COEF, m_DropManaFactors.Serialize());
        Write(eMsg.ON_CARD_SOUL_DROP_MANA_INC, m_DropManaBonuses.Serialize());

        void Write(eMsg key, NetMessage? modifier)
        {
            if (modifier is not null)
                msg.Set(key, modifier);
        }
    }

    void ReadModifiers(Msg<eMsg> msg)
    {
        m_LocksOnActionsByMe = new(msg.GetNetMessage(eMsg.CARDS_ACTIONS_LOCK_INSTANTIATE_FROM_ME));
        m_LocksOnActionsToMe = new(msg.GetNetMessage(eMsg.CARDS_ACTIONS_LOCK_ADD_TO_ME));
        m_DamageFactors = new(msg.GetNetMessage(eMsg.SEND_DAMAGE_MUL_COEF));
        m_CreateCardLock = new(msg.GetNetMessage(eMsg.IS_CAN_CREATE_CARD));
        m_CreateCellLock = new(msg.GetNetMessage(eMsg.IS_CAN_CREATE_CELL));
        m_AttackFactors = new(msg.GetNetMessage(eMsg.ON_CARD_SOUL_GET_ATTACK_MUL_COEF));
        m_MoveLock = new(msg.GetNetMessage(eMsg.ON_CARD_SOUL_IS_MOVEBLE));
        m_DropManaFactors = new(msg.GetNetMessage(eMsg.ON_CARD_SOUL_DROP_MANA_MUL_COEF));
        m_DropManaBonuses = new(msg.GetNetMessage(eMsg.ON_CARD_SOUL_DROP_MANA_INC));
    }

    /// <summary>One lock or factor, with the id of the object that put it on the card, usually a card effect.</summary>
    readonly record struct Entry(int ObjId, eCardSoulModifierMode Mode = default, float Coef = 0)
    {
        public enum eMsg
        {
            MODE,
            OBJ_ID,
        }

        /// <summary>Keys of a damage factor in a snapshot.</summary>
        public enum eCoefMsg
        {
            MODE,
            COEF,
            OBJ_ID,
        }

        /// <summary>Keys of any other factor in a snapshot.</summary>
        public enum eIdMsg
        {
            ID,
            COEF,
        }
    }

    static Entry[] Without(Entry[] entries, int objId)
    {
        var at = Array.FindIndex(entries, entry => entry.ObjId == objId);
        return at < 0 ? entries : [.. entries[..at], .. entries[(at + 1)..]];
    }

    // The structs below replace their arrays and never modify them, so a copy of this object can share the arrays.

    /// <summary>
    /// For each type of action, the locks on it. A type that was unlocked stays in the snapshot with an empty list.
    /// </summary>
    struct ActionLocks
    {
        enum eMsg
        {
            LOCK_DICT,
        }

        /// <summary>Keys of one element in the stored list of locks: a type of action, and the locks on it.</summary>
        enum eLockDict
        {
            CART_ACTION_TYPE,
            DATA_LIST,
        }

        Entry[]?[]? m_LocksByAction;

        public ActionLocks(NetMessage? msgBase)
        {
            if (msgBase?.To<eMsg>().GetNetArray(eMsg.LOCK_DICT) is not { } data)
                return;
            foreach (var value in data)
            {
                var msg = value.ToNetMessage()!.To<eLockDict>();
                Put(msg.GetEnum<eCardActionType>(eLockDict.CART_ACTION_TYPE), [.. msg.GetNetArray(eLockDict.DATA_LIST)!.Select(item =>
                {
                    var entry = item.ToNetMessage()!.To<Entry.eMsg>();
                    return new Entry(entry.GetInt(Entry.eMsg.OBJ_ID), entry.GetEnum<eCardSoulModifierMode>(Entry.eMsg.MODE));
                })]);
            }
        }

        readonly Entry[]? Of(eCardActionType actionType) => m_LocksByAction?[(int)actionType];

        void Put(eCardActionType actionType, Entry[] entries)
        {
            var dict = m_LocksByAction is null ? new Entry[]?[(int)eCardActionType._END + 1] : (Entry[]?[])m_LocksByAction.Clone();
            dict[(int)actionType] = entries;
            m_LocksByAction = dict;
        }

        public readonly bool IsLocked(eCardActionType actionType) => Of(actionType) is { Length: > 0 };

        public readonly bool IsLocked(eCardActionType actionType, eCardSoulModifierMode mode) =>
            Of(actionType) is { } entries && Array.Exists(entries, entry => entry.Mode == mode);

        public void Lock(eCardActionType actionType, eCardSoulModifierMode mode, int objId)
        {
            var entries = Of(actionType) ?? [];
            if (!Array.Exists(entries, entry => entry.ObjId == objId))
                Put(actionType, [.. entries, new(objId, mode)]);
        }

        public void UnLock(eCardActionType actionType, int objId)
        {
            if (Of(actionType) is { } entries)
                Put(actionType, Without(entries, objId));
        }

        public readonly NetMessage? Serialize()
        {
            if (m_LocksByAction is null)
                return null;
            var msg = NetMessage.CreateMessage<eMsg>();
            var data = msg.CreateNetArray(eMsg.LOCK_DICT);
            for (var i = 0; i < m_LocksByAction.Length; i++)
            {
                if (m_LocksByAction[i] is not { } entries)
                    continue;
                var element = NetMessage.CreateMessage<eLockDict>();
                element.Set<eCardActionType>(eLockDict.CART_ACTION_TYPE, (eCardActionType)i);
                var list = element.CreateNetArray(eLockDict.DATA_LIST);
                foreach (var entry in entries)
                {
                    var item = NetMessage.CreateMessage<Entry.eMsg>();
                    item.Set<eCardSoulModifierMode>(Entry.eMsg.MODE, entry.Mode);
                    item.Set(Entry.eMsg.OBJ_ID, entry.ObjId);
                    list.Add(item);
                }
                data.Add(element);
            }
            return msg;
        }
    }

    /// <summary>For each type of damage, the factors by which the damage to this card is multiplied.</summary>
    struct DamageFactors
    {
        enum eMsg
        {
            DATA,
        }

        /// <summary>Keys of one element in the stored list of factors: a type of damage, and the factors for it.</summary>
        enum eData
        {
            DAMAGE_TYPE,
            DATA_LIST,
        }

        Entry[]?[]? m_FactorsByDamage;

        public DamageFactors(NetMessage? msgBase)
        {
            if (msgBase?.To<eMsg>().GetNetArray(eMsg.DATA) is not { } data)
                return;
            foreach (var value in data)
            {
                var msg = value.ToNetMessage()!.To<eData>();
                Put(msg.GetEnum<eDamageType>(eData.DAMAGE_TYPE), [.. msg.GetMsg<eMsg>(eData.DATA_LIST)!.GetNetArray(eMsg.DATA)!.Select(item =>
                {
                    var entry = item.ToNetMessage()!.To<Entry.eCoefMsg>();
                    return new Entry(entry.GetInt(Entry.eCoefMsg.OBJ_ID), entry.GetEnum<eCardSoulModifierMode>(Entry.eCoefMsg.MODE), entry.GetFloat(Entry.eCoefMsg.COEF));
                })]);
            }
        }

        readonly Entry[]? Of(eDamageType damageType) => m_FactorsByDamage?[(int)damageType];

        void Put(eDamageType damageType, Entry[] entries)
        {
            var data = m_FactorsByDamage is null ? new Entry[]?[(int)eDamageType._END + 1] : (Entry[]?[])m_FactorsByDamage.Clone();
            data[(int)damageType] = entries;
            m_FactorsByDamage = data;
        }

        public void Push(float coef, eDamageType damageType, eCardSoulModifierMode mode, int objId) =>
            Put(damageType, [.. Of(damageType) ?? [], new(objId, mode, coef)]);

        public void Pop(eDamageType damageType, int objId)
        {
            if (Of(damageType) is { } entries)
                Put(damageType, Without(entries, objId));
        }

        public readonly float GetMulCoef(eDamageType damageType)
        {
            var coef = 1f;
            foreach (var entry in Of(damageType) ?? [])
                coef *= entry.Coef;
            return coef;
        }

        public readonly float GetMulCoef(eDamageType damageType, eCardSoulModifierMode mode)
        {
            var coef = 1f;
            foreach (var entry in Of(damageType) ?? [])
                if (entry.Mode == mode)
                    coef *= entry.Coef;
            return coef;
        }

        public readonly NetMessage? Serialize()
        {
            if (m_FactorsByDamage is null)
                return null;
            var msg = NetMessage.CreateMessage<eMsg>();
            var data = msg.CreateNetArray(eMsg.DATA);
            for (var i = 0; i < m_FactorsByDamage.Length; i++)
            {
                if (m_FactorsByDamage[i] is not { } entries)
                    continue;
                var element = NetMessage.CreateMessage<eData>();
                element.Set<eDamageType>(eData.DAMAGE_TYPE, (eDamageType)i);
                var list = element.CreateNetMessage<eMsg>(eData.DATA_LIST).CreateNetArray(eMsg.DATA);
                foreach (var entry in entries)
                {
                    var item = NetMessage.CreateMessage<Entry.eCoefMsg>();
                    item.Set<eCardSoulModifierMode>(Entry.eCoefMsg.MODE, entry.Mode);
                    item.Set(Entry.eCoefMsg.COEF, entry.Coef);
                    item.Set(Entry.eCoefMsg.OBJ_ID, entry.ObjId);
                    list.Add(item);
                }
                data.Add(element);
            }
            return msg;
        }
    }

    /// <summary>A lock that several objects can hold. It is locked while at least one of them holds it.</summary>
    struct IdLock
    {
        enum eMsg
        {
            DATA,
        }

        Entry[]? m_Holders;

        public IdLock(NetMessage? msgBase)
        {
            if (msgBase?.To<eMsg>().GetNetArray(eMsg.DATA) is { } data)
                m_Holders = [.. data.Select(value => new Entry(value.ToInt()))];
        }

        public readonly bool pr_IsLocked => m_Holders is { Length: > 0 };

        public void Lock(int id)
        {
            var entries = m_Holders ?? [];
            if (!Array.Exists(entries, entry => entry.ObjId == id))
                m_Holders = [.. entries, new(id)];
        }

        public void UnLock(int id) => m_Holders = Without(m_Holders ?? [], id);

        public readonly NetMessage? Serialize()
        {
            if (!pr_IsLocked)
                return null;
            var msg = NetMessage.CreateMessage<eMsg>();
            var data = msg.CreateNetArray(eMsg.DATA);
            foreach (var entry in m_Holders!)
                data.Add(entry.ObjId);
            return msg;
        }
    }

    /// <summary>The numbers that card effects add to one value of the card, or multiply it by. Each effect has at most one number.</summary>
    struct Coefs
    {
        enum eMsg
        {
            DATA,
        }

        Entry[]? m_Numbers;

        public Coefs(NetMessage? msgBase)
        {
            if (msgBase?.To<eMsg>().GetNetArray(eMsg.DATA) is not { } data)
                return;
            m_Numbers = [.. data.Select(value =>
            {
                var msg = value.ToNetMessage()!.To<Entry.eIdMsg>();
                return new Entry(msg.GetInt(Entry.eIdMsg.ID), Coef: msg.GetFloat(Entry.eIdMsg.COEF));
            })];
        }

        public readonly float pr_Product
        {
            get
            {
                var coef = 1f;
                foreach (var entry in m_Numbers ?? [])
                    coef *= entry.Coef;
                return coef;
            }
        }

        public readonly float pr_Sum
        {
            get
            {
                var coef = 0f;
                foreach (var entry in m_Numbers ?? [])
                    coef += entry.Coef;
                return coef;
            }
        }

        /// <summary>
        /// Replaces the effect's previous number. The new one is added at the end, because the order affects the rounding of the
        /// result.
        /// </summary>
        public void Push(int id, float coef) => m_Numbers = [.. Without(m_Numbers ?? [], id), new(id, Coef: coef)];

        public void Pop(int id) => m_Numbers = Without(m_Numbers ?? [], id);

        public readonly NetMessage? Serialize()
        {
            if (m_Numbers is not { Length: > 0 })
                return null;
            var msg = NetMessage.CreateMessage<eMsg>();
            var data = msg.CreateNetArray(eMsg.DATA);
            foreach (var entry in m_Numbers)
            {
                var item = NetMessage.CreateMessage<Entry.eIdMsg>();
                item.Set(Entry.eIdMsg.ID, entry.ObjId);
                item.Set(Entry.eIdMsg.COEF, entry.Coef);
                data.Add(item);
            }
            return msg;
        }
    }
}
