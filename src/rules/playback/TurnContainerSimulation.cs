using System.Runtime.InteropServices;

namespace GameEventsPlayer;

/// <summary>
/// The events of a simulation by command and iteration, so that they can be played in time. They lie in one list, and
/// an iteration or a command only knows where it begins. A battle has thousands of iterations in which everybody waits;
/// those that are equal and follow each other are kept as one.
/// </summary>
public sealed class TurnContainerSimulation : ITurnContainer, ITurnContainer_forWorkers
{
    public enum eKey
    {
        COMMANDS,
    }

    struct Command
    {
        public enum eKey
        {
            COMMAND_BASE_TIME,
            ITERATIONS,
        }

        public int FirstIteration;

        public float IterationTime;

        /// <summary>It was opened by the start of a command, not by an event without one.</summary>
        public bool IsMarker;
    }

    struct Iteration
    {
        public enum eKey
        {
            RLE_BLOCKS_COUNT,
            IS_SOME_WORK_DONE,
            NODES,
        }

        public int FirstNode;
        public int Count;
        public bool IsSomeWorkDone;

        /// <summary>It was opened by the start of an iteration, not by an event without one.</summary>
        public bool IsMarker;
    }

    sealed record VisitedCommand(float IterationTime, float AllIterationsWorkTime) : ITurnVisitorCommand;

    sealed record VisitedIteration(bool IsSomeWorkDone, int Count) : ITurnVisitorIteration;

    /// <summary>Ten times what a turn needs. A few bytes could otherwise ask for a replay that never ends, or for more effects than fit into the memory.</summary>
    const int MAX_FRAMES = 10_000, MAX_EVENTS = 1000;

    /// <summary>In seconds.</summary>
    const float MAX_ITERATION_TIME = 60;

    readonly List<Command> m_Commands = [];
    readonly List<Iteration> m_Iterations = [];
    readonly List<INode> m_Nodes = [];

    // What a recording that is being read comes to.
    int m_FramesCount;

    public int pr_EventsCount { get; private set; }

    // --- recording ---

    ref Command LastCommand
    {
        get
        {
            if (m_Commands.Count == 0)
                m_Commands.Add(default);
            return ref CollectionsMarshal.AsSpan(m_Commands)[^1];
        }
    }

    ref Iteration LastIteration
    {
        get
        {
            if (m_Iterations.Count == LastCommand.FirstIteration)
                AddIteration();
            return ref CollectionsMarshal.AsSpan(m_Iterations)[^1];
        }
    }

    void AddIteration() => m_Iterations.Add(new() { FirstNode = m_Nodes.Count, Count = 1 });

    public void PushEvent(INode node)
    {
        _ = LastIteration;
        m_Nodes.Add(node);
    }

    // Events that come before the first command or iteration open one, which the next to start takes over.
    public void AppCommand(float iterationTime)
    {
        if (LastCommand.IsMarker)
            m_Commands.Add(new() { FirstIteration = m_Iterations.Count });
        LastCommand.IsMarker = true;
        LastCommand.IterationTime = iterationTime;
    }

    public void AppIteration()
    {
        if (LastIteration.IsMarker)
        {
            FoldLast();
            AddIteration();
        }
        LastIteration.IsMarker = true;
    }

    /// <summary>An iteration that has ended just like the one before it only counts there.</summary>
    void FoldLast()
    {
        var last = m_Iterations.Count - 1;
        if (last == LastCommand.FirstIteration || !IsSame(last - 1, last))
            return;
        m_Nodes.RemoveRange(m_Iterations[last].FirstNode, m_Nodes.Count - m_Iterations[last].FirstNode);
        m_Iterations.RemoveAt(last);
        LastIteration.Count++;
    }

    public void AppIterationResult(bool isSomeWorkDone) => LastIteration.IsSomeWorkDone = isSomeWorkDone;

    public void Clear()
    {
        m_Commands.Clear();
        m_Iterations.Clear();
        m_Nodes.Clear();
    }

    // --- reading ---

    int EndOf(int command) => command + 1 < m_Commands.Count ? m_Commands[command + 1].FirstIteration : m_Iterations.Count;

    ReadOnlySpan<INode> NodesOf(int iteration)
    {
        var first = m_Iterations[iteration].FirstNode;
        var end = iteration + 1 < m_Iterations.Count ? m_Iterations[iteration + 1].FirstNode : m_Nodes.Count;
        return CollectionsMarshal.AsSpan(m_Nodes)[first..end];
    }

    public void ApplyVisitor(ITurnVisitor visitor)
    {
        var mediator = new VisitorMediator();
        visitor.Start(mediator);
        for (var i = 0; i < m_Commands.Count; i++)
        {
            var (first, end, time) = (m_Commands[i].FirstIteration, EndOf(i), m_Commands[i].IterationTime);
            var workTime = 0f;
            for (var iteration = first; iteration < end; iteration++)
            {
                if (!m_Iterations[iteration].IsSomeWorkDone)
                    continue;
                for (var count = m_Iterations[iteration].Count; count > 0; count--)
                    workTime += time;
            }
            visitor.ProcessCommand(new VisitedCommand(time, workTime));
            for (var iteration = first; iteration < end; iteration++)
            {
                visitor.ProcessIteration(new VisitedIteration(m_Iterations[iteration].IsSomeWorkDone, m_Iterations[iteration].Count));
                foreach (var node in NodesOf(iteration))
                    visitor.ProcessEventNode(node);
            }
        }
        visitor.End();
        foreach (var node in mediator.m_ToDelete)
            Remove(node);
    }

    void Remove(INode node)
    {
        for (var at = m_Nodes.Count - 1; at >= 0; at--)
        {
            if (m_Nodes[at] != node)
                continue;
            m_Nodes.RemoveAt(at);
            foreach (ref var iteration in CollectionsMarshal.AsSpan(m_Iterations))
                iteration.FirstNode -= iteration.FirstNode > at ? 1 : 0;
        }
    }

    /// <summary>Keeps what a visitor wants removed until the lists are no longer being walked.</summary>
    sealed class VisitorMediator : ITurnContainer_forVisitors
    {
        public readonly List<INode> m_ToDelete = [];

        public void RemoveNode(INode node) => m_ToDelete.Add(node);
    }

    // --- the message ---

    public NetMessage Serialize()
    {
        var message = new Msg<eKey>();
        var commands = message.CreateNetArray(eKey.COMMANDS);
        for (var i = 0; i < m_Commands.Count; i++)
        {
            var command = new Msg<Command.eKey>();
            command.Set(Command.eKey.COMMAND_BASE_TIME, m_Commands[i].IterationTime);
            Write(command.CreateNetArray(Command.eKey.ITERATIONS), m_Commands[i].FirstIteration, EndOf(i));
            commands.Add(command);
        }
        return message;
    }

    void Write(NetArray iterations, int first, int end)
    {
        for (var at = first; at < end; at++)
        {
            var count = m_Iterations[at].Count;
            if (NodesOf(at).Length >= 2)
            {
                for (var message = Write(at, 1); count > 0; count--)
                    iterations.Add(message);
                continue;
            }
            var joined = at;
            for (; at + 1 < end && CanJoin(joined, at + 1); at++)
                count += m_Iterations[at + 1].Count;
            iterations.Add(Write(joined, count));
        }
    }

    NetMessage Write(int iteration, int count)
    {
        var message = new Msg<Iteration.eKey>();
        if (count > 1)
            message.Set(Iteration.eKey.RLE_BLOCKS_COUNT, count);
        if (m_Iterations[iteration].IsSomeWorkDone)
            message.Set(Iteration.eKey.IS_SOME_WORK_DONE, true);
        var nodes = message.CreateNetArray(Iteration.eKey.NODES);
        foreach (var node in NodesOf(iteration))
            nodes.Add(node.Serialize());
        return message;
    }

    bool IsSame(int iteration, int other) =>
        m_Iterations[iteration].IsSomeWorkDone == m_Iterations[other].IsSomeWorkDone && NodesOf(iteration).SequenceEqual(NodesOf(other));

    /// <summary>Only iterations that no command opened hold less than two events, and only those are written as one.</summary>
    bool CanJoin(int iteration, int other)
    {
        var nodes = NodesOf(iteration);
        var others = NodesOf(other);
        return nodes.Length < 2 && nodes.Length == others.Length
            && m_Iterations[iteration].IsSomeWorkDone == m_Iterations[other].IsSomeWorkDone
            && (nodes.Length == 0 || nodes[0].Serialize().ToByteArray().AsSpan().SequenceEqual(others[0].Serialize().ToByteArray()));
    }

    public void Deserialize(NetMessage netMessage)
    {
        Clear();
        (m_FramesCount, pr_EventsCount) = (0, 0);
        var commands = netMessage.To<eKey>().GetNetArray(eKey.COMMANDS);
        for (var i = 0; i < commands?.GetCount(); i++)
        {
            if (!commands.TryGet(i, out NetMessage? message))
            {
                Assert.Check(false, "IIteration.Deserialize Incorrect interpretation command");
                continue;
            }
            var command = message.To<Command.eKey>();
            m_Commands.Add(new() { FirstIteration = m_Iterations.Count, IterationTime = TimeOf(command) });
            if (command.GetNetArray(Command.eKey.ITERATIONS) is { } iterations)
                Read(iterations);
        }
    }

    static float TimeOf(Msg<Command.eKey> command)
    {
        var time = command.GetFloat(Command.eKey.COMMAND_BASE_TIME);
        if (time is >= 0 and <= MAX_ITERATION_TIME)
            return time;
        Assert.Check(false, $"ICommand.Deserialize Incorrect time {time}");
        return 0;
    }

    void Read(NetArray iterations)
    {
        NetMessage? last = null;
        var lastCount = 0;
        for (var i = 0; i < iterations.GetCount(); i++)
        {
            if (!iterations.TryGet(i, out NetMessage? message))
                Assert.Check(false, "IIteration.Deserialize Incorrect interpretation iteration");
            else if (message == last && TryToCount(lastCount, m_Iterations[^1].FirstNode))
                CollectionsMarshal.AsSpan(m_Iterations)[^1].Count += lastCount;
            else if (message != last)
            {
                lastCount = Read(message);
                last = lastCount > 0 ? message : null;
            }
        }
    }

    /// <summary>False when there would be more iterations or events than can be.</summary>
    bool TryToCount(int count, int firstNode)
    {
        var nodes = m_Nodes.Skip(firstNode);
        // Each iteration also tells once that it begins, and how it ends.
        var events = (long)count * Math.Max(nodes.Count() - 2, nodes.Count(static node => node.GetNodeType() is not (eEventType.TURN_ON_TURN_COMMAND_ITERATION or eEventType.TURN_ON_TURN_COMMAND_ITERATION_RESULT)));
        var isPossible = count >= 1 && m_FramesCount + (long)count <= MAX_FRAMES && pr_EventsCount + events <= MAX_EVENTS;
        Assert.Check(isPossible, $"IIteration.Deserialize Incorrect count of iterations {count}");
        if (!isPossible)
            return false;
        m_FramesCount += count;
        pr_EventsCount += (int)events;
        return true;
    }

    /// <returns>For how many iterations it stands; 0 when it was refused.</returns>
    int Read(NetMessage netMessage)
    {
        var message = netMessage.To<Iteration.eKey>();
        var firstNode = m_Nodes.Count;
        if (message.GetNetArray(Iteration.eKey.NODES) is { } nodes)
            ReadNodes(nodes);
        var count = message.Get(Iteration.eKey.RLE_BLOCKS_COUNT, 1);
        if (!TryToCount(count, firstNode))
        {
            m_Nodes.RemoveRange(firstNode, m_Nodes.Count - firstNode);
            return 0;
        }
        m_Iterations.Add(new() { FirstNode = firstNode, Count = count, IsSomeWorkDone = message.Get(Iteration.eKey.IS_SOME_WORK_DONE, false) });
        return count;
    }

    void ReadNodes(NetArray nodes)
    {
        for (var i = 0; i < nodes.GetCount(); i++)
        {
            if (!nodes.TryGet(i, out NetMessage? message))
                Assert.Check(false, "IIteration.Deserialize Incorrect interpretation node");
            else if (Node.Create(message) is { } node)
                m_Nodes.Add(node);
        }
    }
}
