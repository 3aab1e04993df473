using System.Buffers.Binary;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;

namespace Quillmark.Backend;

/// <summary>
/// A link over TCP, in the open or secured by the host's certificate. What is sent leaves at once when the socket takes it,
/// and on other threads when not.
/// </summary>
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

    /// <summary>Shakes hands with the other side; null when both speak in the open.</summary>
    readonly Func<Stream, SslStream>? m_Secure;

    readonly bool m_IsAccepted;
    readonly CancellationTokenSource m_Closing = new();
    readonly Lock m_Gate = new();
    readonly List<ArraySegment<byte>> m_Backlog = [];

    /// <summary>Waits for the handshake.</summary>
    readonly List<byte[]> m_Early = [];

    long m_BacklogSize, m_Received;
    Socket? m_Socket;
    SslStream? m_Channel;
    bool m_IsWriting;
    volatile bool m_IsClosed;

    /// <param name="certificate">The host's, with its key; null for a link in the open.</param>
    public SocketLink(Socket socket, SslStreamCertificateContext? certificate = null)
    {
        m_Connect = () => socket;
        m_IsAccepted = true;
        Address = ((IPEndPoint)socket.RemoteEndPoint!).Address.ToString();
        if (certificate is not null)
            m_Secure = accepted => TlsChannel.Accept(accepted, certificate);
    }

    /// <param name="fingerprint">Of the certificate that the host must have; null for a link in the open.</param>
    public SocketLink(string host, int port, string? fingerprint = null)
    {
        Address = host;
        m_Connect = () => Connect(host, port);
        if (fingerprint is not null)
            m_Secure = connected => TlsChannel.Connect(connected, fingerprint);
    }

    internal static Socket Connect(string host, int port)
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
        Socket? socket = null;
        try
        {
            socket = m_Connect();
            using (m_Closing.Token.Register(() => Stop(socket)))
            {
                lock (m_Gate)
                {
                    m_Socket = socket;
                    socket.NoDelay = true;
                    socket.Blocking = false;
                    Continue();
                }
                if (m_Secure?.Invoke(new Wire(this)) is { } channel)
                    lock (m_Gate)
                    {
                        m_Channel = channel;
                        m_Early.ForEach(channel.Write);
                        m_Early.Clear();
                        Continue();
                    }
                Read(onFrame);
            }
        }
        catch (Exception fault) when (fault is IOException or SocketException or OperationCanceledException or WireException or ObjectDisposedException or ArgumentException
            or AuthenticationException or InvalidOperationException) { }
        finally
        {
            lock (m_Gate)
            {
                m_IsClosed = true;
                m_Channel?.Dispose();
                socket?.Dispose();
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

    void Read(Action<Frame> onFrame)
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
            var count = m_Channel?.Read(into) ?? ReceiveRaw(into);
            return count > 0 ? count : throw new EndOfStreamException();
        }
    }

    int ReceiveRaw(Span<byte> into)
    {
        while (!m_Socket!.Poll(TimeSpan.FromSeconds(2), SelectMode.SelectRead))
            m_Closing.Token.ThrowIfCancellationRequested();
        var count = m_Socket.Receive(into);
        Volatile.Write(ref m_Received, m_Received + count);
        return count;
    }

    /// <summary>What a secured channel reads and writes: it encrypts at once, and what the socket does not take waits like everything else.</summary>
    sealed class Wire(SocketLink link) : Stream
    {
        public override bool CanRead => true;
        public override bool CanWrite => true;
        public override bool CanSeek => false;
        public override long Length => throw new NotSupportedException();
        public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }
        public override void Flush() { }
        public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
        public override void SetLength(long value) => throw new NotSupportedException();
        public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));
        public override int Read(Span<byte> buffer) => link.ReceiveRaw(buffer);
        public override void Write(byte[] buffer, int offset, int count) => Write(buffer.AsSpan(offset, count));

        public override void Write(ReadOnlySpan<byte> buffer)
        {
            lock (link.m_Gate)
            {
                link.m_Backlog.Add(buffer.ToArray());
                link.m_BacklogSize += buffer.Length;
                link.Continue();
            }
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
            if (m_Secure is null)
                foreach (var frame in frames)
                {
                    m_Backlog.AddRange([HeadOf(frame), frame.Body, frame.Tail ?? []]);
                    m_BacklogSize += HeadSize + frame.Length;
                }
            else
                SendSecurely(frames);
            if (m_BacklogSize > MaxBacklog)
                GiveUp();
            else
                Continue();
        }
    }

    static byte[] HeadOf(Frame frame)
    {
        var head = new byte[HeadSize];
        BinaryPrimitives.WriteUInt32LittleEndian(head, (uint)(Frame.HeadSize + frame.Length));
        head[4] = (byte)frame.Kind;
        BinaryPrimitives.WriteUInt32LittleEndian(head.AsSpan(5), frame.Number);
        return head;
    }

    void SendSecurely(ReadOnlySpan<Frame> frames)
    {
        foreach (var frame in frames)
        {
            // In one piece: each costs a record.
            byte[] whole = [.. HeadOf(frame), .. frame.Body, .. frame.Tail ?? []];
            if (m_Channel is null)
                m_Early.Add(whole);
            else
                m_Channel.Write(whole);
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
        else if (m_IsClosed && m_Early.Count == 0)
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
            if (m_Backlog.Count + m_Early.Count == 0)
                m_Closing.CancelAsync();
            else
                m_Closing.CancelAfter(TimeSpan.FromSeconds(2));
            Continue();
        }
    }
}
