using GameModel;

namespace GameEventsPlayer;

/// <summary>
/// Turns what a model does into a recording, or a recording into the same events on other hubs. Initialise it once,
/// for one of the two sides.
/// </summary>
public interface IEventsPlayer
{
    IEventsPlayerServerside InitServerside(ILogicEventManager eventManager, IServerLogicProfiler? serverLogicProfiler);
    IEventsPlayerClientside InitClientside(ILogicEventManager eventManager);
}

/// <summary>The side that records.</summary>
public interface IEventsPlayerServerside
{
    /// <summary>Drops the previous recording.</summary>
    void StartSimulation();

    void EndSimulation();

    /// <summary>Seconds that playing the last recording takes.</summary>
    float GetSimulationTime();

    /// <summary>The last recording, as often as needed.</summary>
    NetMessage Serialize();
}

/// <summary>The side that replays.</summary>
public interface IEventsPlayerClientside
{
    /// <summary>Replaces the recording; what was not yet played of the previous one is dropped.</summary>
    void Deserialize(NetMessage netMessge);

    /// <summary>Raises the events of the next frame, after telling its time in seconds. False when none is left.</summary>
    bool PlayNext(out float nextIterationTime, Action<float>? onApplyIterationTime = null);
}
