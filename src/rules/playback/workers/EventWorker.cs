using GameModel;

namespace GameEventsPlayer;

/// <summary>
/// Records and replays one type of event, with functions that are passed to the constructor: they subscribe to the event, record
/// it, and raise it again when replaying.
/// </summary>
/// <param name="keys">Names of the event's values, separated by spaces. The position of a name is the key of its value.</param>
/// <param name="time">Duration of the event on the screen in seconds; 0 if it takes as long as the iteration in which it occurs.</param>
sealed class EventWorker<TEvents, TEventsWrite, THandler>(
    eEventType eventType, string keys, Action<TEvents, THandler> connect, Action<TEvents, THandler> disconnect,
    Func<EventRecorder, THandler> record, Action<TEventsWrite, NodeData> raise, float time = 0) : Worker(eventType)
    where TEvents : class where TEventsWrite : class where THandler : Delegate
{
    TEvents? m_Events;
    TEventsWrite? m_EventsWrite;
    THandler? m_Handler;

    protected override void ConnectToEventManagerServerside(ILogicEventManager evManager) =>
        connect(m_Events ??= evManager.GetInterface<TEvents>(), m_Handler ??= record(new(GetEventType(), time, TurnContainer)));

    protected override void DisconnectFromEventManagerServerside(ILogicEventManager evManager)
    {
        if (m_Handler is not null)
            disconnect(m_Events!, m_Handler);
    }

    protected override void SendNodeToEventClientside(ILogicEventManager evManager, INode node) =>
        raise(m_EventsWrite ??= evManager.GetInterface<TEventsWrite>(), keys.Length == 0 ? default : new(node.GetMsg<eEmptyNetMessageType>(), keys));
}
