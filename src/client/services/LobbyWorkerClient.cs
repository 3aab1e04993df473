namespace NetWork;

/// <summary>
/// One kind of the lobby's services. One request is under way at a time; equal ones share its answer, others follow it.
/// </summary>
public sealed class LobbyWorkerClient(eLobbyWorkerKey kind, Action<NetMessage> onSendMessage)
{
    sealed class Request(Func<NetMessage> build, byte[] content)
    {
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
                Send(build());
        }
        request.OnAnswer += onAnswer;
    }

    /// <summary>Sends without waiting for an answer.</summary>
    public void Send(NetMessage body)
    {
        var worker = NetMessage.CreateMessage<eLobbyWorkerKey>();
        worker.Set(kind, body);
        onSendMessage(worker);
    }

    public void OnReconnect()
    {
        if (m_Requests.TryPeek(out var request))
            Send(request.Build());
    }

    public void TryGotMessage(NetMessage netMessage)
    {
        if (!netMessage.To<eLobbyWorkerKey>().TryGet(kind, out NetMessage? answer))
            return;
        // Done with before its callbacks run: they may ask again.
        var isAwaited = m_Requests.TryDequeue(out var request);
        Assert.Check(isAwaited, $"LobbyWorkerClient.OnGotMessage {kind} Incorrect behaviour");
        if (m_Requests.TryPeek(out var next))
            Send(next.Build());
        request?.OnAnswer?.Invoke(answer);
    }
}
