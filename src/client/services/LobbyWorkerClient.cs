namespace NetWork;

/// <summary>
/// One kind of the lobby's services. One request is under way at a time; equal ones share its answer, others follow it.
/// </summary>
public sealed class LobbyWorkerClient(eLobbyWorkerKey kind, Action<NetMessage, uint> onSendMessage)
{
    /// <summary>Begins anywhere: the answer to an earlier start of the game may still be on its way.</summary>
    static uint s_LastNumber = (uint)Random.Shared.Next();

    sealed class Request(Func<NetMessage> build, byte[] content)
    {
        public readonly uint Number = ++s_LastNumber;
        public Func<NetMessage> Build => build;
        public byte[] Content => content;
        public Action<NetMessage>? OnAnswer;
    }

    readonly Queue<Request> m_Requests = new();

    /// <summary>The request is built anew each time it is sent.</summary>
    public void Ask(Func<NetMessage> build, Action<NetMessage> onAnswer)
    {
        var content = build().ToByteArray();
        var request = m_Requests.FirstOrDefault(known => known.Content.AsSpan().SequenceEqual(content));
        if (request is null)
        {
            request = new Request(build, content);
            m_Requests.Enqueue(request);
            if (m_Requests.Count == 1)
                Send(request);
        }
        request.OnAnswer += onAnswer;
    }

    void Send(Request request) => Send(request.Build(), request.Number);

    /// <summary>Sends without waiting for an answer.</summary>
    public void Send(NetMessage body) => Send(body, ++s_LastNumber);

    void Send(NetMessage body, uint number)
    {
        var worker = NetMessage.CreateMessage<eLobbyWorkerKey>();
        worker.Set(kind, body);
        onSendMessage(worker, number);
    }

    public void OnReconnect()
    {
        if (m_Requests.TryPeek(out var request))
            Send(request);
    }

    public void TryGotMessage(NetMessage netMessage, uint? number)
    {
        if (!netMessage.To<eLobbyWorkerKey>().TryGet(kind, out NetMessage? answer))
            return;
        // Sent again after a silence, a request is answered twice. The second answer must not pass for the next request's.
        if (number is not null && (!m_Requests.TryPeek(out var awaited) || awaited.Number != number))
            return;
        // Done with before its callbacks run: they may ask again.
        var isAwaited = m_Requests.TryDequeue(out var request);
        Assert.Check(isAwaited, $"LobbyWorkerClient.OnGotMessage {kind} Incorrect behaviour");
        if (m_Requests.TryPeek(out var next))
            Send(next);
        request?.OnAnswer?.Invoke(answer);
    }
}
