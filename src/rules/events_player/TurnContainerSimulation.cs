namespace GameEventsPlayer;

/// <summary>The events of a simulation by command and iteration, so that they can be played in time.</summary>
public sealed partial class TurnContainerSimulation : ITurnContainer, ITurnContainer_forWorkers
{
    public enum eKey
    {
        COMMANDS,
    }

    /// <summary>No battle comes near it. A few damaged bytes could otherwise ask for a replay that never ends.</summary>
    public const int MAX_FRAMES = 100_000;

    readonly List<Command> m_Commands = [];

    Command LastCommand
    {
        get
        {
            if (m_Commands.Count == 0)
                m_Commands.Add(new());
            return m_Commands[^1];
        }
    }

    public void PushEvent(INode node) => LastCommand.LastIteration.m_Nodes.Add(node);

    // Events that come before the first command or iteration open one, which the next to start takes over.
    public void AppCommand(float iterationTime)
    {
        if (LastCommand.m_IsMarker)
            m_Commands.Add(new());
        LastCommand.m_IsMarker = true;
        LastCommand.IterationTime = iterationTime;
    }

    public void AppIteration()
    {
        if (LastCommand.LastIteration.m_IsMarker)
            LastCommand.m_Iterations.Add(new());
        LastCommand.LastIteration.m_IsMarker = true;
    }

    public void AppIterationResult(bool isSomeWorkDone) => LastCommand.LastIteration.IsSomeWorkDone = isSomeWorkDone;

    public void Clear() => m_Commands.Clear();

    public NetMessage Serialize()
    {
        var message = new Msg<eKey>();
        var commands = message.CreateNetArray(eKey.COMMANDS);
        foreach (var command in m_Commands)
            commands.Add(command.Serialize());
        return message;
    }

    public void Deserialize(NetMessage netMessage)
    {
        m_Commands.Clear();
        var commands = netMessage.To<eKey>().GetNetArray(eKey.COMMANDS);
        var framesLeft = MAX_FRAMES;
        for (var i = 0; i < commands?.GetCount(); i++)
        {
            if (commands.TryGet(i, out NetMessage? message))
                m_Commands.Add(new(message, ref framesLeft));
            else
                Assert.Check(false, "IIteration.Deserialize Incorrect interpretation command");
        }
    }

    public void ApplyVisitor(ITurnVisitor visitor)
    {
        var mediator = new VisitorMediator();
        visitor.Start(mediator);
        foreach (var command in m_Commands)
        {
            visitor.ProcessCommand(command);
            foreach (var iteration in command.m_Iterations)
            {
                visitor.ProcessIteration(iteration);
                foreach (var node in iteration.m_Nodes)
                    visitor.ProcessEventNode(node);
            }
        }
        visitor.End();
        if (mediator.m_ToDelete.Count == 0)
            return;
        foreach (var iteration in m_Commands.SelectMany(command => command.m_Iterations))
            iteration.m_Nodes.RemoveAll(mediator.m_ToDelete.Contains);
    }

    /// <summary>Keeps what a visitor wants removed until the lists are no longer being walked.</summary>
    sealed class VisitorMediator : ITurnContainer_forVisitors
    {
        public readonly HashSet<INode> m_ToDelete = [];

        public void RemoveNode(INode node) => m_ToDelete.Add(node);
    }
}
