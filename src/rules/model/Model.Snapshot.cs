using ProfConfig;

namespace GameModel;

// Creates snapshots and copies of a model, and restores a model from a snapshot.
public abstract partial class Model
{
    public enum eMsg
    {
        MODEL_CONTEXT,
    }

    /// <summary>Restores a battle from a snapshot.</summary>
    /// <exception cref="InvalidDataException">The snapshot is damaged.</exception>
    protected Model(IServerLogicProfiler serverLogicProfiler, IQM_Config config, NetMessage msgBase) : this(serverLogicProfiler)
    {
        try
        {
            var context = msgBase.To<eMsg>().GetNetMessage(eMsg.MODEL_CONTEXT) ?? throw new InvalidDataException("Model: no context");
            m_ModelContext = new ModelContext(context, m_ExternalEventManager, CreateBloodsuckersFacroty(), CreateUltimateFactory(), CreateCardsFactory(), CreateCellsFatrory(), CreateHolidayObjFactory(), config, CreateHolidayEventStrategyFactory());
        }
        catch (Exception e) when (e is NullReferenceException or IndexOutOfRangeException or ArgumentException or InvalidCastException)
        {
            // Not all numbers in a snapshot are checked when they are read, so a damaged snapshot can also cause these exceptions.
            throw new InvalidDataException("Model: damaged snapshot", e);
        }
    }

    public NetMessage Serialize() => Serialize(false);

    public NetMessage Serialize_withoutManaContainer() => Serialize(true);

    NetMessage Serialize(bool withoutManaContainer)
    {
        var msg = NetMessage.CreateMessage<eMsg>();
        msg.Set(eMsg.MODEL_CONTEXT, m_ModelContext.Serialize(withoutManaContainer));
        return msg;
    }

    /// <summary>Creates a copy with its own event hubs, so that this model's listeners don't receive the events of the copy.</summary>
    public IModel CloneMe()
    {
        var clone = CloneMe(m_ServerLogicProfiler);
        clone.m_RevisionNum = m_RevisionNum + 1;
        clone.m_TurnPlayer = m_TurnPlayer;
        clone.m_ModelContext = m_ModelContext.CloneMe(clone.m_RevisionNum, clone.m_ExternalEventManager);
        return clone;
    }

    public bool pr_IsRevisionCorrect => m_ModelContext.IsCorrectRevision(m_RevisionNum);
}
