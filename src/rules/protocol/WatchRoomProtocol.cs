namespace WatchRoomProtocol;

// What a watch room and the host of a battle tell each other.

public enum eProtocol
{
    REQ_STATIC = 0,
    REQ_MESSAGE = 1,
    ANS_SIMULATION = 2,
    ANS_REMOVE = 3,
}

public interface IProtocol
{
    eProtocol pr_Protocol { get; }

    /// <summary>The message as that class, or null.</summary>
    T? To<T>() where T : Protocol;

    NetMessage Serialize();
}

public abstract class Protocol(eProtocol protocol) : IProtocol
{
    public enum eKey
    {
        PROTOCOL = 0,
        BODY = 1,
    }

    readonly eProtocol m_Protocol = protocol;

    public virtual eProtocol pr_Protocol => m_Protocol;

    public virtual T? To<T>() where T : Protocol => this as T;

    NetMessage IProtocol.Serialize()
    {
        var msg = NetMessage.CreateMessage<eKey>();
        msg.Set(eKey.PROTOCOL, m_Protocol);
        msg.Set(eKey.BODY, Serialize());
        return msg;
    }

    protected abstract NetMessage Serialize();

    public static IProtocol? Deserialize(NetMessage message)
    {
        var msg = message.To<eKey>();
        var protocol = msg.GetEnum<eProtocol>(eKey.PROTOCOL);
        var body = msg.GetNetMessage(eKey.BODY) ?? NetMessage.CreateMessage<eKey>();
        switch (protocol)
        {
            case eProtocol.REQ_STATIC: return new ReqStatic(body);
            case eProtocol.REQ_MESSAGE: return new ReqMessage(body);
            case eProtocol.ANS_SIMULATION: return new AnsSimulation(body);
            case eProtocol.ANS_REMOVE: return new AnsRemove(body);
            default:
                Assert.Check(false, $"Protocol.Deserialize Not found case label: {protocol}");
                return null;
        }
    }
}

/// <summary>A watcher came or came back and needs the whole picture.</summary>
public sealed class ReqStatic(string guestId) : Protocol(eProtocol.REQ_STATIC)
{
    public new enum eKey
    {
        GUEST_ID = 0,
    }

    public ReqStatic(NetMessage body) : this(body.To<eKey>().GetString(eKey.GUEST_ID)) { }

    public string pr_GuestId { get; } = guestId;

    protected override NetMessage Serialize()
    {
        var body = NetMessage.CreateMessage<eKey>();
        body.Set(eKey.GUEST_ID, pr_GuestId);
        return body;
    }
}

/// <summary>What a watcher says to the battle.</summary>
public sealed class ReqMessage(string guestId, NetMessage message) : Protocol(eProtocol.REQ_MESSAGE)
{
    public new enum eKey
    {
        GUEST_ID = 0,
        MESSAGE = 1,
    }

    public ReqMessage(NetMessage body) : this(body.To<eKey>().GetString(eKey.GUEST_ID), body.To<eKey>().GetNetMessage(eKey.MESSAGE) ?? NetMessage.CreateMessage<eKey>()) { }

    public string pr_GuestId { get; } = guestId;
    public NetMessage pr_Message { get; } = message;

    protected override NetMessage Serialize()
    {
        var body = NetMessage.CreateMessage<eKey>();
        body.Set(eKey.GUEST_ID, pr_GuestId);
        body.Set(eKey.MESSAGE, pr_Message);
        return body;
    }
}

/// <summary>A message of the battle for its watchers.</summary>
public sealed class AnsSimulation(AnsSimulation.eSimulationType simulationType, NetMessage simulation) : Protocol(eProtocol.ANS_SIMULATION)
{
    public new enum eKey
    {
        SIMULATION_TYPE = 0,
        SIMULATION = 1,
    }

    public enum eSimulationType
    {
        /// <summary>The whole picture, for those who have none.</summary>
        STATIC = 0,
        /// <summary>The whole picture, for everybody.</summary>
        FORCED_STATIC = 1,
        /// <summary>What happened, for those who have the picture.</summary>
        DYNAMIC = 2,
    }

    public AnsSimulation(NetMessage body) : this(body.To<eKey>().GetEnum<eSimulationType>(eKey.SIMULATION_TYPE),
        body.To<eKey>().GetNetMessage(eKey.SIMULATION) ?? NetMessage.CreateMessage<eKey>()) { }

    public eSimulationType pr_SimulationType { get; } = simulationType;
    public NetMessage pr_Simulation { get; } = simulation;

    protected override NetMessage Serialize()
    {
        var body = NetMessage.CreateMessage<eKey>();
        body.Set(eKey.SIMULATION_TYPE, pr_SimulationType);
        body.Set(eKey.SIMULATION, pr_Simulation);
        return body;
    }
}

/// <summary>The host has removed a watcher.</summary>
public sealed class AnsRemove(string guestId) : Protocol(eProtocol.ANS_REMOVE)
{
    public new enum eKey
    {
        GUEST_ID = 0,
    }

    public AnsRemove(NetMessage body) : this(body.To<eKey>().GetString(eKey.GUEST_ID)) { }

    public string pr_GuestId { get; } = guestId;

    protected override NetMessage Serialize()
    {
        var body = NetMessage.CreateMessage<eKey>();
        body.Set(eKey.GUEST_ID, pr_GuestId);
        return body;
    }
}
