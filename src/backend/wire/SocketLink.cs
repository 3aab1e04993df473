using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Quillmark.Backend;

/// <summary>A link over TCP. What is sent leaves at once when the socket takes it, and on other threads when not.</summary>
public sealed class SocketLink : ILink
{
    /// <summary>A side that does not read is cut off when this much waits for it.</summary>
    private const long MaxBacklog = 64 << 20;

    private const int HeadSize = 4 + Frame.HeadSize;

    private readonly Func<Task<Socket>> m_Connect;
    private readonly CancellationTokenSource m_Closing = new();
    private readonly Lock m_Gate = new();
    private readonly Queue<ArraySegment<byte>> m_Backlog = new();
    private long m_BacklogSize;
    private Socket? m_Socket;
    private bool m_IsWriting, m_IsClosed;

    public SocketLink(Socket socket)
    {
        m_Connect = () => Task.FromResult(socket);
        Address = ((IPEndPoint)socket.RemoteEndPoint!).Address.ToString();
    }

    public SocketLink(string host, int port)
    {
        Address = host;
        m_Connect = async () =>
        {
            var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
            try
            {
                using var limit = CancellationTokenSource.CreateLinkedTokenSource(m_Closing.Token);
                limit.CancelAfter(TimeSpan.FromSeconds(5));
                await socket.ConnectAsync(host, port, limit.Token);
                return socket;
            }
            catch
            {
                socket.Dispose();
                throw;
            }
        };
    }

    public string Address { get; }

    public void Open(Action<Frame> onFrame, Action onClosed) => _ = Task.Run(async () =>
    {
        try
        {
            Socket socket = await m_Connect();
            lock (m_Gate)
            {
                m_Socket = socket;
                socket.NoDelay = true;
                socket.Blocking = false;
                Continue();
            }
            await Read(socket, onFrame);
        }
        catch (Exception fault) when (fault is IOException or SocketException or OperationCanceledException or WireException or ObjectDisposedException) { }
        finally
        {
            lock (m_Gate)
            {
                m_IsClosed = true;
                m_Socket?.Dispose();
            }
            onClosed();
        }
    });

    private async Task Read(Socket socket, Action<Frame> onFrame)
    {
        var buffer = new byte[64 << 10];
        int start = 0, end = 0;
        while (true)
        {
            while (end - start < HeadSize)
            {
                buffer.AsSpan(start, end - start).CopyTo(buffer);
                (start, end) = (0, end - start);
                end += await Receive(buffer.AsMemory(end));
            }
            int length = ReadHead(buffer.AsSpan(start));
            var kind = (FrameKind)buffer[start + 4];
            uint number = BinaryPrimitives.ReadUInt32LittleEndian(buffer.AsSpan(start + 5));
            start += HeadSize;
            byte[] body = GC.AllocateUninitializedArray<byte>(length);
            int filled = Math.Min(length, end - start);
            buffer.AsSpan(start, filled).CopyTo(body);
            start += filled;
            while (filled < length)
                filled += await Receive(body.AsMemory(filled));
            onFrame(new Frame(kind, number, body));
        }

        async ValueTask<int> Receive(Memory<byte> into) =>
            await socket.ReceiveAsync(into, m_Closing.Token) is var count and > 0 ? count : throw new EndOfStreamException();
    }

    /// <summary>The length of the body.</summary>
    private static int ReadHead(ReadOnlySpan<byte> head)
    {
        uint length = BinaryPrimitives.ReadUInt32LittleEndian(head);
        return length is >= Frame.HeadSize and <= Frame.HeadSize + Frame.MaxBody && Enum.IsDefined((FrameKind)head[4])
            ? (int)length - Frame.HeadSize : throw new WireException("no frame begins here");
    }

    public void Send(Frame frame)
    {
        byte[] bytes = GC.AllocateUninitializedArray<byte>(HeadSize + frame.Body.Length);
        BinaryPrimitives.WriteUInt32LittleEndian(bytes, (uint)(Frame.HeadSize + frame.Body.Length));
        bytes[4] = (byte)frame.Kind;
        BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(5), frame.Number);
        frame.Body.CopyTo(bytes, HeadSize);
        lock (m_Gate)
        {
            if (m_IsClosed)
                return;
            int sent = 0;
            if (m_Socket is not null && !m_IsWriting)
            {
                sent = m_Socket.Send(bytes, SocketFlags.None, out SocketError error);
                // Whatever is wrong with the socket, its reader finds out as well.
                if (sent == bytes.Length || error is not (SocketError.Success or SocketError.WouldBlock))
                    return;
            }
            m_Backlog.Enqueue(new ArraySegment<byte>(bytes, sent, bytes.Length - sent));
            m_BacklogSize += bytes.Length - sent;
            if (m_BacklogSize > MaxBacklog)
                m_Closing.Cancel();
            else
                Continue();
        }
    }

    /// <summary>Called inside the lock: sees to what waits, or to the end.</summary>
    private void Continue()
    {
        if (m_Socket is null || m_IsWriting)
            return;
        if (m_Backlog.Count > 0)
        {
            m_IsWriting = true;
            _ = Task.Run(Write);
        }
        else if (m_IsClosed)
            m_Closing.CancelAsync();
    }

    private async Task Write()
    {
        try
        {
            while (true)
            {
                ArraySegment<byte> next;
                lock (m_Gate)
                    if (!m_Backlog.TryDequeue(out next))
                    {
                        m_IsWriting = false;
                        Continue();
                        return;
                    }
                while (next.Count > 0)
                {
                    int sent = await m_Socket!.SendAsync(next, m_Closing.Token);
                    next = next[sent..];
                    lock (m_Gate)
                        m_BacklogSize -= sent;
                }
            }
        }
        catch (Exception fault) when (fault is SocketException or OperationCanceledException or ObjectDisposedException) { }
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
