using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Quillmark.Backend;

/// <summary>A link over TCP. What is sent leaves at once when the socket takes it, and on other threads when not.</summary>
public sealed class SocketLink : ILink
{
    /// <summary>A side that does not read is cut off when this much waits for it.</summary>
    const long MaxBacklog = 64 << 20;

    /// <summary>When more than this waits, the link is congested.</summary>
    const long Congestion = 1 << 20;

    /// <summary>Who takes nothing for so long is gone. The system's buffer is large, and a slow link makes room in it only rarely.</summary>
    static readonly TimeSpan s_Patience = TimeSpan.FromMinutes(2);

    const int HeadSize = 4 + Frame.HeadSize;

    /// <summary>What a stranger may send before his login.</summary>
    const int MaxLogin = 4 << 10;

    readonly Func<Socket> m_Connect;
    readonly bool m_IsAccepted;
    readonly CancellationTokenSource m_Closing = new();
    readonly Lock m_Gate = new();
    readonly List<ArraySegment<byte>> m_Backlog = [];
    long m_BacklogSize, m_Received;
    Socket? m_Socket;
    bool m_IsWriting;
    volatile bool m_IsClosed;

    public SocketLink(Socket socket)
    {
        m_Connect = () => socket;
        m_IsAccepted = true;
        Address = ((IPEndPoint)socket.RemoteEndPoint!).Address.ToString();
    }

    public SocketLink(string host, int port)
    {
        Address = host;
        m_Connect = () => Connect(host, port);
    }

    static Socket Connect(string host, int port)
    {
        foreach (var address in Dns.GetHostAddresses(host))
        {
            var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { Blocking = false };
            try
            {
                socket.Connect(address, port);
                return socket;
            }
            catch (SocketException fault) when (fault.SocketErrorCode == SocketError.WouldBlock && socket.Poll(TimeSpan.FromSeconds(5), SelectMode.SelectWrite)
                && socket.GetSocketOption(SocketOptionLevel.Socket, SocketOptionName.Error) is 0)
            {
                return socket;
            }
            catch (SocketException)
            {
                socket.Dispose();
            }
        }
        throw new SocketException((int)SocketError.HostUnreachable);
    }

    public string Address { get; }
    public bool IsClosed => m_IsClosed;
    public bool IsCongested => !m_IsClosed && Volatile.Read(ref m_BacklogSize) > Congestion;
    public long Received => Volatile.Read(ref m_Received);
    public event Action? Relieved;

    public void Open(Action<Frame> onFrame, Action onClosed) => new Thread(() =>
    {
        try
        {
            var socket = m_Connect();
            lock (m_Gate)
            {
                m_Socket = socket;
                socket.NoDelay = true;
                socket.Blocking = false;
                Continue();
            }
            using (m_Closing.Token.Register(() => Stop(socket)))
                Read(socket, onFrame);
        }
        catch (Exception fault) when (fault is IOException or SocketException or OperationCanceledException or WireException or ObjectDisposedException or ArgumentException) { }
        finally
        {
            lock (m_Gate)
            {
                m_IsClosed = true;
                m_Socket?.Dispose();
            }
            onClosed();
        }
    }) { Name = "link", IsBackground = true }.Start();

    /// <summary>Ends the reading. To close the socket under it would take back what was sent last.</summary>
    static void Stop(Socket socket)
    {
        try { socket.Shutdown(SocketShutdown.Both); }
        catch (SocketException) { /* the other side was faster */ }
    }

    void Read(Socket socket, Action<Frame> onFrame)
    {
        var buffer = new byte[64 << 10];
        int start = 0, end = 0, most = m_IsAccepted ? MaxLogin : Frame.MaxBody;
        while (true)
        {
            while (end - start < HeadSize)
            {
                buffer.AsSpan(start, end - start).CopyTo(buffer);
                (start, end) = (0, end - start);
                end += Receive(buffer.AsSpan(end));
            }
            var length = ReadHead(buffer.AsSpan(start), most);
            most = Frame.MaxBody;
            var kind = (FrameKind)buffer[start + 4];
            var number = BinaryPrimitives.ReadUInt32LittleEndian(buffer.AsSpan(start + 5));
            start += HeadSize;
            var body = GC.AllocateUninitializedArray<byte>(length);
            var filled = Math.Min(length, end - start);
            buffer.AsSpan(start, filled).CopyTo(body);
            start += filled;
            while (filled < length)
                filled += Receive(body.AsSpan(filled));
            onFrame(new Frame(kind, number, body));
        }

        int Receive(Span<byte> into)
        {
            while (!socket.Poll(TimeSpan.FromSeconds(2), SelectMode.SelectRead))
                m_Closing.Token.ThrowIfCancellationRequested();
            var count = socket.Receive(into);
            Volatile.Write(ref m_Received, m_Received + count);
            return count > 0 ? count : throw new EndOfStreamException();
        }
    }

    /// <summary>The length of the body.</summary>
    static int ReadHead(ReadOnlySpan<byte> head, int most)
    {
        var length = BinaryPrimitives.ReadUInt32LittleEndian(head);
        return length >= Frame.HeadSize && length <= Frame.HeadSize + most && Enum.IsDefined((FrameKind)head[4])
            ? (int)length - Frame.HeadSize : throw new WireException("no frame begins here");
    }

    public void Send(params ReadOnlySpan<Frame> frames)
    {
        lock (m_Gate)
        {
            if (m_IsClosed)
                return;
            foreach (var frame in frames)
            {
                var head = new byte[HeadSize];
                BinaryPrimitives.WriteUInt32LittleEndian(head, (uint)(Frame.HeadSize + frame.Length));
                head[4] = (byte)frame.Kind;
                BinaryPrimitives.WriteUInt32LittleEndian(head.AsSpan(5), frame.Number);
                m_Backlog.AddRange([head, frame.Body, frame.Tail ?? []]);
                m_BacklogSize += HeadSize + frame.Length;
            }
            if (m_BacklogSize > MaxBacklog)
                GiveUp();
            else
                Continue();
        }
    }

    /// <summary>Called inside the lock: what still waits is lost.</summary>
    void GiveUp()
    {
        m_IsClosed = true;
        Drop(m_BacklogSize);
        m_Closing.CancelAsync();
        Relieved?.Invoke();
    }

    /// <summary>Called inside the lock: sends what the socket takes now, and sees to the rest or to the end.</summary>
    void Continue()
    {
        if (m_Socket is null || m_IsWriting)
            return;
        if (m_Backlog.Count > 0)
        {
            var sent = m_Socket.Send(m_Backlog, SocketFlags.None, out var error);
            // Whatever is wrong with the socket, its reader finds out as well.
            Drop(error is SocketError.Success or SocketError.WouldBlock or SocketError.NoBufferSpaceAvailable ? sent : m_BacklogSize);
        }
        if (m_Backlog.Count > 0)
        {
            m_IsWriting = true;
            _ = Task.Run(Write);
        }
        else if (m_IsClosed)
            m_Closing.CancelAsync();
    }

    void Drop(long sent)
    {
        var wasCongested = IsCongested;
        m_BacklogSize -= sent;
        var whole = 0;
        for (; whole < m_Backlog.Count && m_Backlog[whole].Count <= sent; whole++)
            sent -= m_Backlog[whole].Count;
        m_Backlog.RemoveRange(0, whole);
        if (sent > 0)
            m_Backlog[0] = m_Backlog[0][(int)sent..];
        if (wasCongested && !IsCongested)
            Relieved?.Invoke();
    }

    void Write()
    {
        try
        {
            var isTaking = m_Socket!.Poll(s_Patience, SelectMode.SelectWrite);
            lock (m_Gate)
            {
                m_IsWriting = false;
                if (isTaking)
                    Continue();
                else
                    GiveUp();
            }
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException) { }
    }

    /// <summary>What was sent before still leaves, if the other side takes it.</summary>
    public void Close()
    {
        lock (m_Gate)
        {
            if (m_IsClosed)
                return;
            m_IsClosed = true;
            m_Closing.CancelAfter(TimeSpan.FromSeconds(2));
            Continue();
        }
    }
}
