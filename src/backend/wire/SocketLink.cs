using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Quillmark.Backend;

/// <summary>A link over TCP.</summary>
public sealed class SocketLink : ILink
{
    private readonly Func<Task<Socket>> m_Connect;
    private readonly Channel<Frame> m_Outgoing = Channel.CreateUnbounded<Frame>(new() { SingleReader = true });
    private readonly CancellationTokenSource m_Closing = new();
    private long m_Backlog;

    /// <summary>A side that does not read is cut off when this much waits for it.</summary>
    private const long MaxBacklog = 64 << 20;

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
            using Socket socket = await m_Connect();
            socket.NoDelay = true;
            await using var stream = new NetworkStream(socket, false);
            Task[] both = [Read(stream, onFrame), Write(stream)];
            await Task.WhenAny(both);
            await m_Closing.CancelAsync();
            await Task.WhenAll(both);
        }
        catch (Exception fault) when (fault is IOException or SocketException or OperationCanceledException or WireException or ObjectDisposedException) { }
        finally
        {
            m_Outgoing.Writer.TryComplete();
            onClosed();
        }
    });

    private async Task Read(Stream stream, Action<Frame> onFrame)
    {
        using var buffered = new BufferedStream(stream, 64 << 10);
        var head = new byte[4 + Frame.HeadSize];
        while (true)
        {
            await buffered.ReadExactlyAsync(head, m_Closing.Token);
            int length = ReadHead(head);
            byte[] body = GC.AllocateUninitializedArray<byte>(length);
            await buffered.ReadExactlyAsync(body, m_Closing.Token);
            onFrame(new Frame((FrameKind)head[4], BinaryPrimitives.ReadUInt32LittleEndian(head.AsSpan(5)), body));
        }
    }

    /// <summary>The length of the body.</summary>
    internal static int ReadHead(ReadOnlySpan<byte> head)
    {
        uint length = BinaryPrimitives.ReadUInt32LittleEndian(head);
        return length is >= Frame.HeadSize and <= Frame.HeadSize + Frame.MaxBody && Enum.IsDefined((FrameKind)head[4])
            ? (int)length - Frame.HeadSize : throw new WireException("no frame begins here");
    }

    private async Task Write(Stream stream)
    {
        // Small frames that wait together leave together.
        var buffer = new byte[64 << 10];
        int filled = 0;
        while (await m_Outgoing.Reader.WaitToReadAsync(m_Closing.Token))
        {
            while (m_Outgoing.Reader.TryRead(out Frame frame))
            {
                Interlocked.Add(ref m_Backlog, -frame.Body.Length);
                int length = 4 + Frame.HeadSize + frame.Body.Length;
                if (filled + length > buffer.Length)
                    await Flush();
                int headEnd = filled + 4 + Frame.HeadSize;
                BinaryPrimitives.WriteUInt32LittleEndian(buffer.AsSpan(filled), (uint)(Frame.HeadSize + frame.Body.Length));
                buffer[filled + 4] = (byte)frame.Kind;
                BinaryPrimitives.WriteUInt32LittleEndian(buffer.AsSpan(filled + 5), frame.Number);
                filled = headEnd;
                if (length > buffer.Length)
                {
                    await Flush();
                    await stream.WriteAsync(frame.Body, m_Closing.Token);
                }
                else
                {
                    frame.Body.CopyTo(buffer, filled);
                    filled += frame.Body.Length;
                }
            }
            await Flush();
        }

        async Task Flush()
        {
            await stream.WriteAsync(buffer.AsMemory(0, filled), m_Closing.Token);
            filled = 0;
        }
    }

    public void Send(Frame frame)
    {
        if (Interlocked.Add(ref m_Backlog, frame.Body.Length) > MaxBacklog)
            Close();
        else
            m_Outgoing.Writer.TryWrite(frame);
    }

    /// <summary>What was sent before still leaves, if the other side takes it.</summary>
    public void Close()
    {
        m_Outgoing.Writer.TryComplete();
        m_Closing.CancelAfter(TimeSpan.FromSeconds(2));
    }
}
