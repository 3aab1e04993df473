namespace GameModel;

/// <summary>Creates card effects and returns the fixed properties of each type.</summary>
public interface IBloodsuckerFactory
{
    T? Create<T>() where T : Bloodsucker;
    /// <summary>Creates a card effect from a snapshot. The effect reads its data later, when all objects of the snapshot exist.</summary>
    IBloodsucker? Create(NetMessage msgBase);
    eBloodsucker GetBloodsuckerType<T>() where T : Bloodsucker;
    eCardActionType GetBloodsuckerActionType<T>() where T : Bloodsucker;
    eBloodsuckerAttachType GetAttachType<T>() where T : Bloodsucker;
    /// <summary>
    /// For an attack that can hit several cards: returns a function that lists the types of effect with which it hits them. Null
    /// for other effects.
    /// </summary>
    Func<eBloodsucker[]>? GetInstantiateBloodsuckersOnAnotherCard<T>() where T : Bloodsucker;
    eCardActionType GetActionType(eBloodsucker bloodsucker);
}

/// <summary>Creates card effects. The derived class registers all types of them in <see cref="Init"/>.</summary>
public abstract class BloodsuckerFacroty : IBloodsuckerFactory
{
    /// <summary>The fixed properties of one type of card effect.</summary>
    sealed record sData(Func<Bloodsucker> CreateFunc, eBloodsucker BloodsuckerType, eCardActionType ActionType, eBloodsuckerAttachType AttachType, Func<eBloodsucker[]>? InstantiateBloodsuckersOnAnotherCard, eBloodsuckerCreateMode CreateMode)
    {
        public Bloodsucker Create()
        {
            var bloodsucker = CreateFunc();
            bloodsucker.InternalInit(BloodsuckerType, ActionType, AttachType, CreateMode);
            return bloodsucker;
        }
    }

    readonly Dictionary<Type, sData> m_FactoryDict = [];
    readonly sData?[] m_Kinds = new sData?[(int)eBloodsucker._END];

    protected BloodsuckerFacroty() => Init();

    protected abstract void Init();

    protected void Push<T>(eBloodsucker type, eCardActionType actionType, eBloodsuckerAttachType attachType, eBloodsuckerCreateMode createMode, Func<eBloodsucker[]>? instantiateBloodsuckersOnAnotherCard = null) where T : Bloodsucker, new() =>
        m_Kinds[(int)type] = m_FactoryDict[typeof(T)] = new(static () => new T(), type, actionType, attachType, instantiateBloodsuckersOnAnotherCard, createMode);

    sData? Find<T>(string caller)
    {
        if (m_FactoryDict.TryGetValue(typeof(T), out var data))
            return data;
        Assert.Check(false, $"BloodsuckerFacroty.{caller}: Unknown type {typeof(T).Name}");
        return null;
    }

    public T? Create<T>() where T : Bloodsucker => Find<T>("Create")?.Create() as T;

    public IBloodsucker? Create(NetMessage msgBase)
    {
        var kind = Bloodsucker.GetType(msgBase);
        if (Find(kind) is not { } data)
        {
            Assert.Check(false, $"BloodsuckerFacroty.Create(2): Unknown type {kind}");
            return null;
        }
        var bloodsucker = data.CreateFunc();
        bloodsucker.SetMsgBase(msgBase);
        return bloodsucker;
    }

    sData? Find(eBloodsucker bloodsucker) => (uint)bloodsucker < (uint)m_Kinds.Length ? m_Kinds[(int)bloodsucker] : null;

    public eBloodsucker GetBloodsuckerType<T>() where T : Bloodsucker => Find<T>("GetBloodsuckerType")?.BloodsuckerType ?? eBloodsucker._END;
    public eCardActionType GetBloodsuckerActionType<T>() where T : Bloodsucker => Find<T>("GetBloodsuckerActionType")?.ActionType ?? eCardActionType._END;
    public eBloodsuckerAttachType GetAttachType<T>() where T : Bloodsucker => Find<T>("GetAttachType")?.AttachType ?? eBloodsuckerAttachType.ALL_CARDS;

    public Func<eBloodsucker[]>? GetInstantiateBloodsuckersOnAnotherCard<T>() where T : Bloodsucker
    {
        if (Find<T>("GetInstantiateBloodsuckersOnAnotherCard") is not { } data)
            return null;
        var isInteracting = data.AttachType == eBloodsuckerAttachType.SELF_CARD_INTERACT_WITH_OTHER;
        var function = data.InstantiateBloodsuckersOnAnotherCard;
        if (isInteracting == function is not null)
            return function;
        Assert.Check(false, isInteracting
            ? $"BloodsuckerFacroty.GetAttachedBloodsuckersToAnotherCard: actionType = SELF_CARD_INTERACT_WITH_OTHER, but array = null {data.BloodsuckerType}"
            : $"BloodsuckerFacroty.GetAttachedBloodsuckersToAnotherCard: actionType != SELF_CARD_INTERACT_WITH_OTHER, but array != null {data.BloodsuckerType}");
        return null;
    }

    public eCardActionType GetActionType(eBloodsucker bloodsucker)
    {
        if (Find(bloodsucker) is { } data)
            return data.ActionType;
        Assert.Check(false, $"BloodsuckerFactory.GetActionType: unknown bloodsucker: {bloodsucker}");
        return eCardActionType._END;
    }
}
