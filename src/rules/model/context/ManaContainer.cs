namespace GameModel;

/// <summary>Access to a player's mana for cards, which can only add to it.</summary>
public interface IManaContainer
{
    /// <summary>Adds the mana that a hit by the card earns, multiplied by <see cref="IPlayerData.GetManaIncCoef"/>.</summary>
    void IncMana(ICard card);
    /// <summary>Adds exactly <paramref name="manaCount"/>, without multiplying it by <see cref="IPlayerData.GetManaIncCoef"/>.</summary>
    void IncMana(ICard card, float manaCount);
}

/// <summary>Access to a player's mana for the model and the commands of a simulation.</summary>
public interface IManaContainerWrite : IManaContainer, IEventSimulateStaticCreation
{
    /// <summary>Deducts the mana that the player loses while he thinks about his move.</summary>
    void DecManaTime(float timeInSec);
    bool IsManaFull();
    float GetManaCount();
    void UseAllMana();
    IManaContainerWrite CloneMe(int revisionNum, ILogicEventManager evManager);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize();
}

/// <summary>A player's mana. When it is full, he can use his ultimate. If the maximum is 0, the mana never changes and is never full.</summary>
public sealed class ManaContainer : IManaContainerWrite
{
    public enum eMsg
    {
        MAX_MANA_COUNT,
        MANA_COUNT,
        DEC_MANA_COEF_PER_SEC,
        INC_MANA_COEF,
        IS_CAN_DEC_ONLY_AFTER_FIRST_USE,
        PLAYER,
    }

    /// <summary>The mana counts as full if at most this much is missing.</summary>
    public const float FULL_TOLERANCE = 0.2f;

    int m_RevisionNum = 1;
    readonly float m_MaxManaCount;
    float m_ManaCount;
    readonly float m_DecManaCoefPerSec;
    readonly float m_IncManaCoef;
    bool m_IsCanDecOnlyAfterFirstUse;
    bool m_IsCanSendManaEvent = true;
    readonly ePlayer m_Player;
    ILogicEventManager m_EventsManager;

    public ManaContainer(bool canDecOnlyAfterFirstUse, float decManaCoefPerSec, float incManaCoef, ePlayer player, ILogicEventManager evManager, float maxManaCount)
    {
        m_IsCanDecOnlyAfterFirstUse = canDecOnlyAfterFirstUse;
        m_DecManaCoefPerSec = decManaCoefPerSec;
        m_IncManaCoef = incManaCoef;
        m_Player = player;
        m_EventsManager = evManager;
        m_MaxManaCount = maxManaCount;
    }

    /// <summary>
    /// Restores the mana from a snapshot. In the restored object, <see cref="OnEventSimulateStaticCreation"/> does nothing; it only
    /// works in copies of this object.
    /// </summary>
    public ManaContainer(NetMessage msgBase, ILogicEventManager evManager)
    {
        var msg = msgBase.To<eMsg>();
        m_MaxManaCount = msg.GetFloat(eMsg.MAX_MANA_COUNT);
        m_ManaCount = msg.GetFloat(eMsg.MANA_COUNT);
        m_DecManaCoefPerSec = msg.GetFloat(eMsg.DEC_MANA_COEF_PER_SEC);
        m_IncManaCoef = msg.GetFloat(eMsg.INC_MANA_COEF);
        m_IsCanDecOnlyAfterFirstUse = msg.GetBool(eMsg.IS_CAN_DEC_ONLY_AFTER_FIRST_USE);
        m_Player = msg.GetEnum<ePlayer>(eMsg.PLAYER);
        m_IsCanSendManaEvent = false;
        m_EventsManager = evManager;
    }

    bool IsInert => m_MaxManaCount < float.Epsilon;
    IManaContainerEventsWrite Events => m_EventsManager.GetInterface<IManaContainerEventsWrite>();

    public static bool IsFull(float mana, float maxMana) => maxMana >= float.Epsilon && Math.Abs(maxMana - mana) <= FULL_TOLERANCE;

    public bool IsManaFull() => IsFull(m_ManaCount, m_MaxManaCount);

    public float GetManaCount() => m_ManaCount;

    public void IncMana(ICard card) => IncMana(card, card.GetDropManaCount() * m_IncManaCoef);

    public void IncMana(ICard card, float manaCount)
    {
        if (IsInert || IsManaFull())
            return;
        var before = m_ManaCount;
        m_ManaCount = Math.Min(before + manaCount, m_MaxManaCount);
        if (Math.Abs(m_ManaCount - before) <= float.Epsilon)
            return;
        Events.OnCardIncMana(card.GetId(), m_Player, m_ManaCount - before);
        if (IsManaFull())
            Events.OnManaIsFull(m_Player, true);
    }

    public void DecManaTime(float timeInSec)
    {
        if (!IsInert && !IsManaFull() && !m_IsCanDecOnlyAfterFirstUse)
            m_ManaCount = Math.Max(m_ManaCount - m_DecManaCoefPerSec * timeInSec, 0);
    }

    public void UseAllMana()
    {
        if (IsInert || m_ManaCount < float.Epsilon)
            return;
        m_IsCanDecOnlyAfterFirstUse = false;
        m_ManaCount = 0;
        SendMana();
        Events.OnManaIsFull(m_Player, false);
    }

    public void OnEventSimulateStaticCreation()
    {
        if (m_IsCanSendManaEvent && !IsInert)
            SendMana();
    }

    void SendMana() => Events.ManaValueOnSimulationStart(m_Player, m_ManaCount, m_MaxManaCount);

    public IManaContainerWrite CloneMe(int revisionNum, ILogicEventManager evManager)
    {
        var clone = (ManaContainer)MemberwiseClone();
        clone.m_RevisionNum = revisionNum;
        clone.m_EventsManager = evManager;
        clone.m_IsCanSendManaEvent = true;
        return clone;
    }

    public bool IsCorrectRevision(int revisionNum) => revisionNum == m_RevisionNum;

    public NetMessage Serialize()
    {
        var msg = new Msg<eMsg>();
        msg.Set(eMsg.MAX_MANA_COUNT, m_MaxManaCount);
        msg.Set(eMsg.MANA_COUNT, m_ManaCount);
        msg.Set(eMsg.DEC_MANA_COEF_PER_SEC, m_DecManaCoefPerSec);
        msg.Set(eMsg.INC_MANA_COEF, m_IncManaCoef);
        msg.Set(eMsg.IS_CAN_DEC_ONLY_AFTER_FIRST_USE, m_IsCanDecOnlyAfterFirstUse);
        msg.Set<ePlayer>(eMsg.PLAYER, m_Player);
        return msg;
    }
}
