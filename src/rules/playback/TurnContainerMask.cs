namespace GameEventsPlayer;

/// <summary>A recording without timing: its events are replayed all at once.</summary>
public sealed class TurnContainerMask : ITurnContainer, ITurnContainer_forVisitors, ITurnContainer_forWorkers
{
    public enum eKey
    {
        NODES,
    }

    /// <summary>Placeholder with duration 0. An <see cref="ITurnVisitor"/> expects a command before the events, but this recording has none.</summary>
    sealed class VisitorEmptyCommand : ITurnVisitorCommand
    {
        public float AllIterationsWorkTime => 0;
        public float IterationTime => 0;
    }

    /// <summary>Placeholder for an iteration. An <see cref="ITurnVisitor"/> expects one before the events, but this recording has none.</summary>
    sealed class VisitorEmptyIteration : ITurnVisitorIteration
    {
        public bool IsSomeWorkDone => false;
        public int Count => 1;
    }

    /// <summary>
    /// Maximum number of events in a recording from the network, because each may create an object on the screen. The state of a
    /// full field needs fewer than 100.
    /// </summary>
    const int MAX_EVENTS = 1000;

    static readonly VisitorEmptyCommand s_Command = new();
    static readonly VisitorEmptyIteration s_Iteration = new();

    readonly List<INode> m_Nodes = [];

    public int pr_EventsCount => m_Nodes.Count;

    public void PushEvent(INode node) => m_Nodes.Add(node);
    public void AppCommand(float iterationTime) { }
    public void AppIteration() { }
    public void AppIterationResult(bool isSomeWorkDone) { }
    public void RemoveNode(INode node) => m_Nodes.Remove(node);
    public void Clear() => m_Nodes.Clear();

    public NetMessage Serialize()
    {
        var message = new Msg<eKey>();
        var nodes = message.CreateNetArray(eKey.NODES);
        foreach (var node in m_Nodes)
            nodes.Add(node.Serialize());
        return message;
    }

    public void Deserialize(NetMessage netMessage)
    {
        m_Nodes.Clear();
        if (!netMessage.To<eKey>().TryGet(eKey.NODES, out NetArray? nodes))
        {
            Assert.Check(false, "ITurnContainer.Deserialize Not found array");
            return;
        }
        Assert.Check(nodes.GetCount() <= MAX_EVENTS, $"ITurnContainer.Deserialize Incorrect count of events {nodes.GetCount()}");
        for (var i = 0; i < Math.Min(nodes.GetCount(), MAX_EVENTS); i++)
        {
            if (!nodes.TryGet(i, out NetMessage? message))
                Assert.Check(false, "ITurnContainer.Deserialize Incorrect type");
            else if (Node.Create(message) is { } node)
                m_Nodes.Add(node);
        }
    }

    public void ApplyVisitor(ITurnVisitor visitor)
    {
        visitor.Start(this);
        visitor.ProcessCommand(s_Command);
        visitor.ProcessIteration(s_Iteration);
        // A copy of the list, because the visitor may remove events.
        foreach (var node in m_Nodes.ToArray())
            visitor.ProcessEventNode(node);
        visitor.End();
    }
}
