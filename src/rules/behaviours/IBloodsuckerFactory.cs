namespace GameModel;

/// <summary>Makes behaviours and knows what is fixed for each kind of them.</summary>
public interface IBloodsuckerFactory
{
    T? Create<T>() where T : Bloodsucker;
    /// <summary>A behaviour that reads its data from the message later, when every object of the snapshot exists.</summary>
    IBloodsucker? Create(NetMessage msgBase);
    eBloodsucker GetBloodsuckerType<T>() where T : Bloodsucker;
    eCardActionType GetBloodsuckerActionType<T>() where T : Bloodsucker;
    eBloodsuckerAttachType GetAttachType<T>() where T : Bloodsucker;
    /// <summary>What <typeparamref name="T"/> puts on other cards; null when it does not.</summary>
    Func<eBloodsucker[]>? GetInstantiateBloodsuckersOnAnotherCard<T>() where T : Bloodsucker;
    eCardActionType GetActionType(eBloodsucker bloodsucker);
}
