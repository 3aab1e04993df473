namespace GameEventsPlayer;

public sealed partial class TurnContainerSimulation
{
    public sealed class Iteration : ITurnVisitorIteration
    {
        public enum eKey
        {
            RLE_BLOCKS_COUNT,
            IS_SOME_WORK_DONE,
            NODES,
        }

        internal readonly List<INode> m_Nodes = [];

        /// <summary>It was opened by the start of an iteration, not by an event without one.</summary>
        internal bool m_IsMarker;

        public bool IsSomeWorkDone { get; internal set; }

        internal Iteration() { }

        internal Iteration(NetMessage netMessage, out int count)
        {
            var message = netMessage.To<eKey>();
            IsSomeWorkDone = message.Get(eKey.IS_SOME_WORK_DONE, false);
            count = message.Get(eKey.RLE_BLOCKS_COUNT, 1);
            var nodes = message.GetNetArray(eKey.NODES);
            for (var i = 0; i < nodes?.GetCount(); i++)
            {
                if (!nodes.TryGet(i, out NetMessage? nodeMessage))
                    Assert.Check(false, "IIteration.Deserialize Incorrect interpretation node");
                else if (Node.Create(nodeMessage) is { } node)
                    m_Nodes.Add(node);
            }
        }

        /// <summary>Whether one entry can stand for both. Real iterations hold more than one event, so few are compared.</summary>
        internal bool IsSame(Iteration other) =>
            m_Nodes.Count < 2 && m_Nodes.Count == other.m_Nodes.Count && IsSomeWorkDone == other.IsSomeWorkDone
            && (m_Nodes.Count == 0 || m_Nodes[0].Serialize().ToByteArray().AsSpan().SequenceEqual(other.m_Nodes[0].Serialize().ToByteArray()));

        internal NetMessage Serialize(int rleBlocksCount)
        {
            var message = new Msg<eKey>();
            if (rleBlocksCount > 1)
                message.Set(eKey.RLE_BLOCKS_COUNT, rleBlocksCount);
            if (IsSomeWorkDone)
                message.Set(eKey.IS_SOME_WORK_DONE, true);
            var nodes = message.CreateNetArray(eKey.NODES);
            foreach (var node in m_Nodes)
                nodes.Add(node.Serialize());
            return message;
        }
    }
}
