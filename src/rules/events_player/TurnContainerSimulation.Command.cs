namespace GameEventsPlayer;

public sealed partial class TurnContainerSimulation
{
    public sealed class Command : ITurnVisitorCommand
    {
        public enum eKey
        {
            COMMAND_BASE_TIME,
            ITERATIONS,
        }

        internal readonly List<Iteration> m_Iterations = [];

        /// <summary>It was opened by the start of a command, not by an event without one.</summary>
        internal bool m_IsMarker;

        public float IterationTime { get; internal set; }

        internal Command() { }

        internal Command(NetMessage netMessage, ref int framesLeft)
        {
            var message = netMessage.To<eKey>();
            IterationTime = message.GetFloat(eKey.COMMAND_BASE_TIME);
            var iterations = message.GetNetArray(eKey.ITERATIONS);
            for (var i = 0; i < iterations?.GetCount(); i++)
            {
                if (!iterations.TryGet(i, out NetMessage? iterationMessage))
                {
                    Assert.Check(false, "IIteration.Deserialize Incorrect interpretation iteration");
                    continue;
                }
                var iteration = new Iteration(iterationMessage, out var count);
                // What is repeated also costs the raising of its events.
                var frames = count > 1 ? count * Math.Max(1L, iteration.m_Nodes.Count) : count;
                if (frames < 1 || frames > framesLeft)
                {
                    Assert.Check(false, $"IIteration.Deserialize Incorrect count of iterations {count}");
                    continue;
                }
                framesLeft -= (int)frames;
                for (; count > 0; count--)
                    m_Iterations.Add(iteration);
            }
        }

        internal Iteration LastIteration
        {
            get
            {
                if (m_Iterations.Count == 0)
                    m_Iterations.Add(new());
                return m_Iterations[^1];
            }
        }

        public float AllIterationsWorkTime
        {
            get
            {
                var time = 0f;
                foreach (var iteration in m_Iterations)
                {
                    if (iteration.IsSomeWorkDone)
                        time += IterationTime;
                }
                return time;
            }
        }

        internal NetMessage Serialize()
        {
            var message = new Msg<eKey>();
            message.Set(eKey.COMMAND_BASE_TIME, IterationTime);
            var iterations = message.CreateNetArray(eKey.ITERATIONS);
            for (var i = 0; i < m_Iterations.Count;)
            {
                var first = i++;
                while (i < m_Iterations.Count && m_Iterations[first].IsSame(m_Iterations[i]))
                    i++;
                iterations.Add(m_Iterations[first].Serialize(i - first));
            }
            return message;
        }
    }
}
