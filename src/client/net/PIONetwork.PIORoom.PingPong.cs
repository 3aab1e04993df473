using System.Collections;

namespace NetWork;

public partial class PIONetwork
{
    public sealed partial class PIORoom
    {
        /// <summary>The regular check of whether a room still answers.</summary>
        public interface IPingPong
        {
            void Dispose();
        }

        /// <summary>What <see cref="PingPong"/> needs from the connection to a room.</summary>
        public interface IPingPongConnection
        {
            ICoroutineManager pr_CoroutineManager { get; }
            void SendPingTest();

            /// <summary>Raised for every message of the room, because each shows that the room still answers.</summary>
            event Action? ev_OnReceivePingAnswer;

            void PushPing_ms(int time);
            void OnTimeOut();

            /// <summary>Clock for the timeout. It stands still while a large message is being received, because the answer has to wait behind it.</summary>
            TimeSpan pr_Time { get; }
        }

        /// <summary>Sends a ping at regular intervals, and reports a timeout if no message of the room follows.</summary>
        public sealed class PingPong : IPingPong
        {
            readonly IPingPongConnection m_PingPongConnection;
            readonly float m_TimeBetweenActions;
            readonly float m_WaitingPongTime;
            bool m_IsDisposed;
            bool m_IsTakeResponse;
            TimeSpan? m_PingSendTime;

            public PingPong(IPingPongConnection pingPongConnection, float timeBetweenActions, float waitingPongTime)
            {
                m_PingPongConnection = pingPongConnection;
                m_TimeBetweenActions = timeBetweenActions;
                m_WaitingPongTime = waitingPongTime;
                pingPongConnection.ev_OnReceivePingAnswer += OnReceivePingAnswer;
                pingPongConnection.pr_CoroutineManager.StartCoroutine(DoIt_coroutine());
            }

            IEnumerator DoIt_coroutine()
            {
                while (true)
                {
                    yield return new WaitSeconds(m_TimeBetweenActions);
                    if (m_IsDisposed)
                        yield break;
                    m_IsTakeResponse = false;
                    Ping();
                    var start = m_PingPongConnection.pr_Time;
                    while (!m_IsTakeResponse)
                    {
                        yield return null;
                        if (m_IsDisposed)
                            yield break;
                        if ((m_PingPongConnection.pr_Time - start).TotalSeconds > m_WaitingPongTime)
                        {
                            m_PingPongConnection.OnTimeOut();
                            Dispose();
                            yield break;
                        }
                        // Repeats the ping while waiting, because the host closes the connection of a client that is silent for long.
                        if ((Clock.Monotonic - m_PingSendTime!.Value).TotalSeconds > m_TimeBetweenActions)
                            Ping();
                    }
                }
            }

            void Ping()
            {
                m_PingSendTime = Clock.Monotonic;
                m_PingPongConnection.SendPingTest();
            }

            void OnReceivePingAnswer()
            {
                if (m_PingSendTime is { } sent)
                    m_PingPongConnection.PushPing_ms((int)(Clock.Monotonic - sent).TotalMilliseconds);
                m_IsTakeResponse = true;
            }

            public void Dispose()
            {
                m_IsDisposed = true;
                m_PingPongConnection.ev_OnReceivePingAnswer -= OnReceivePingAnswer;
            }
        }
    }
}
