using GameModel;

namespace GameEventsPlayer;

/// <summary>The worker of one event of a hub, put together from how to hear it, record it and raise it again.</summary>
/// <param name="keys">The names of the values in a node, with spaces between them. Their numbers are their places.</param>
/// <param name="time">Seconds that showing the event takes; 0 leaves it to the iteration.</param>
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
