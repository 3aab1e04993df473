using NetWork;
using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>One client's link, as the host sees it. One from outside has an inflow, which learns what has been handled.</summary>
sealed class Connection(Host host, ILink link, Inflow? inflow = null)
{
    static readonly TimeSpan s_LoginTime = TimeSpan.FromSeconds(5);

    /// <summary>Whoever is in a room says something every few seconds.</summary>
    static readonly TimeSpan s_Silence = TimeSpan.FromSeconds(25);

    readonly Dictionary<uint, RoomLink> m_Rooms = [];
    readonly List<Frame> m_Early = [];

    /// <summary>The sizes of the requests that wait for their answers.</summary>
    readonly Dictionary<uint, int> m_Unanswered = [];

    TimeSpan m_LastSign = host.Loop.Now;
    bool m_IsLoggingIn;

    public Account? Account { get; private set; }
    public string Address => link.Address;
    public bool IsClosed { get; private set; }

    /// <summary>A machine that vanished closes nothing, and who never logs in wants nothing good.</summary>
    public bool IsLost => host.Loop.Now - m_LastSign is var silence && (Account is null ? silence > s_LoginTime : m_Rooms.Count > 0 && silence > s_Silence);

    public void Take(Frame frame)
    {
        m_LastSign = host.Loop.Now;
        if (m_IsLoggingIn)
            m_Early.Add(frame);
        else if (!IsClosed)
            Handle(frame);
    }

    void Handle(Frame frame)
    {
        if (inflow is not null && frame.Kind == FrameKind.Request)
            m_Unanswered[frame.Number] = frame.Length;
        else
            inflow?.Leave(frame.Length);
        try
        {
            if (frame.Kind == FrameKind.Login)
                Login(frame);
            else if (Account is null)
                throw new WireException("the link begins without a login");
            else
                Serve(frame);
        }
        catch (FormatException fault)
        {
            host.Log.Warn($"link closed: {fault.Message}", Account?.UserId);
            Close();
        }
    }

    void Login(Frame frame)
    {
        var body = new BodyReader(frame);
        string gameId = body.Text(), connectionId = body.Text(), userId = body.Text(), auth = body.Text();
        body.End();
        if (Account is not null)
            throw new WireException("a second login");
        if (gameId != host.Settings.GameId)
        {
            Refuse(frame.Number, new BackendError(BackendErrorCode.AuthFailed, "this is another game's host"));
            Close();
            return;
        }
        m_IsLoggingIn = true;
        host.Accounts.Login(connectionId, userId, auth, (account, error) =>
        {
            m_IsLoggingIn = false;
            if (account is null)
            {
                host.Log.Warn("login refused");
                Refuse(frame.Number, error!);
                Close();
                return;
            }
            Account = account;
            Answer(frame.Number, body => body.Text(account.UserId));
            Frame[] early = [.. m_Early];
            m_Early.Clear();
            foreach (var next in early)
            {
                // Who has left again still wants his last save stored.
                if (!IsClosed || next.Kind == FrameKind.Request)
                    Handle(next);
                host.Store.Submit();
            }
        });
    }

    void Serve(Frame frame)
    {
        switch (frame.Kind)
        {
            case FrameKind.Request:
                try
                {
                    ServeRequest(frame);
                }
                catch (BackendException refusal)
                {
                    host.Log.Warn($"request refused: {refusal.Message}", Account!.UserId);
                    Refuse(frame.Number, refusal.Error);
                }
                catch (Exception fault) when (fault is not FormatException)
                {
                    host.Log.Fault(fault, Account!.UserId);
                    Refuse(frame.Number, new BackendError(BackendErrorCode.General, "the host failed"));
                }
                break;
            case FrameKind.OpenRoom: OpenRoom(frame); break;
            case FrameKind.CloseRoom:
                if (m_Rooms.Remove(frame.Number, out var left))
                    left.OnClosed();
                break;
            case FrameKind.RoomMessage:
                if (!m_Rooms.TryGetValue(frame.Number, out var room))
                    break;
                var body = new BodyReader(frame);
                var type = body.Text();
                var args = body.Values();
                body.End();
                room.Receive(type, args, frame.Length);
                break;
            default: throw new WireException($"a client sends no {frame.Kind}");
        }
    }

    void OpenRoom(Frame frame)
    {
        var body = new BodyReader(frame);
        bool isCreating = body.Bool(), isVisible = body.Bool();
        string id = body.Text(), type = body.Text();
        Dictionary<string, string> roomData = body.Pairs(), joinData = body.Pairs();
        body.End();
        if (m_Rooms.ContainsKey(frame.Number))
            throw new WireException("the room's number is in use");
        try
        {
            var room = isCreating ? host.Rooms.FindOrCreate(Account!, id, type, isVisible, roomData) : host.Rooms.Find(Account!, id);
            var roomLink = new RoomLink(this, frame.Number, room, joinData);
            m_Rooms.Add(frame.Number, roomLink);
            room.OnOpened(roomLink);
            Answer(frame.Number, body => body.Text(room.Id));
        }
        catch (BackendException refusal)
        {
            Refuse(frame.Number, refusal.Error);
        }
        catch (Exception fault) when (fault is not FormatException)
        {
            host.Log.Fault(fault, Account!.UserId);
            Refuse(frame.Number, new BackendError(BackendErrorCode.General, "the host failed"));
        }
    }

    void ServeRequest(Frame frame)
    {
        var caller = Account!;
        var number = frame.Number;
        var isDev = host.Settings.IsDev;
        var body = new BodyReader(frame);
        var kind = (RequestKind)body.Byte();
        switch (kind)
        {
            case RequestKind.Load:
            {
                string table = body.Text(), key = body.Text();
                body.End();
                Access.CheckRead(caller, table);
                host.Store.Load(table, key, (stored, error) => AnswerDocument(number, table, stored, error));
                break;
            }
            case RequestKind.LoadKeys:
            {
                var table = body.Text();
                var keys = body.Texts();
                body.End();
                Access.CheckRead(caller, table);
                host.Store.LoadKeys(table, keys, (stored, error) => AnswerDocuments(number, table, stored, error));
                break;
            }
            case RequestKind.LoadRange:
            {
                string table = body.Text(), index = body.Text();
                var path = body.Values();
                DocumentValue start = body.Value(), stop = body.Value();
                var limit = body.Int();
                body.End();
                Access.CheckRange(caller, table, index);
                host.Store.LoadRange(table, index, path, start, stop, limit, (stored, error) => AnswerDocuments(number, table, stored, error));
                break;
            }
            case RequestKind.LoadOrCreate or RequestKind.Create:
            {
                string table = body.Text(), key = body.Text();
                var bytes = kind == RequestKind.Create ? body.Bytes() : null;
                var content = bytes is null ? [] : DocumentBinary.Read(bytes);
                body.End();
                Access.CheckSize(table, bytes?.Length ?? 0);
                try
                {
                    Access.CheckCreate(caller, table, key, content, isDev);
                }
                catch (BackendException refusal)
                {
                    // What exists may still be read.
                    Access.CheckRead(caller, table);
                    host.Store.Load(table, key, (stored, error) => AnswerDocument(number, table, stored, error ?? (stored is null ? refusal.Error : null)));
                    break;
                }
                Access.SetHostFields(caller, table, content);
                host.Store.Create(table, key, content, (stored, error) => AnswerDocument(number, table, stored, error));
                break;
            }
            case RequestKind.Save:
            {
                string table = body.Text(), key = body.Text();
                long version = body.Long(), saveId = body.Long();
                var bytes = body.Bytes();
                body.End();
                Access.CheckSize(table, bytes.Length);
                var content = DocumentBinary.Read(bytes);
                var test = Access.CheckSave(caller, table, key, content, isDev);
                if (table == Tables.Users)
                {
                    Access.SetHostFields(caller, table, content);
                    bytes = DocumentBinary.Write(content);
                }
                host.Store.Save(table, key, version, saveId, bytes, test, (stored, error) =>
                {
                    if (error is null)
                        Answer(number, body => body.Long(stored));
                    else
                        Refuse(number, error);
                });
                break;
            }
            case RequestKind.DeleteKeys:
            {
                var table = body.Text();
                var keys = body.Texts();
                body.End();
                string[] foreign = [.. keys.Where(key => !Access.CheckDelete(caller, table, key, isDev))];
                if (foreign.Length == 0)
                    Delete(number, table, keys);
                else
                    host.Store.LoadKeys(Tables.BattleHeader, foreign, (headers, error) =>
                    {
                        string[] known = [.. headers?.OfType<StoredDocument>().Select(header => header.Key) ?? []];
                        if (error is not null || headers!.Any(header => header?.Read() is { } battle
                            && battle.Get("user_id", "") != caller.UserId && battle.Get("opponet_id", "") != caller.UserId))
                        {
                            Refuse(number, error ?? new BackendError(BackendErrorCode.Denied, "this battle is not yours to delete"));
                            return;
                        }
                        // All of a battle goes with its header: later nobody could tell whose it was. What has none is gone already.
                        if (table == Tables.BattleHeader)
                            foreach (var part in new[] { Tables.BattleData, Tables.BattleCounter })
                                host.Store.DeleteKeys(part, known, (_, _) => { });
                        Delete(number, table, [.. keys.Except(foreign), .. known]);
                    });
                break;
            }
            case RequestKind.ListRooms:
            {
                var type = body.Text();
                var criteria = body.Pairs();
                int limit = body.Int(), offset = body.Int();
                body.End();
                List<HostedRoom> rooms = [.. host.Rooms.List(type, criteria, limit, offset)];
                Answer(number, body =>
                {
                    body.Int(rooms.Count);
                    foreach (var room in rooms)
                        body.Text(room.Id).Text(room.Type).Pairs(room.Data);
                });
                break;
            }
            case RequestKind.RegisterEndpoint:
                body.Text();
                body.Text();
                body.End();
                Answer(number, _ => { });
                break;
            case RequestKind.Web:
            {
                body.Text();
                var path = body.Text();
                var form = body.Pairs();
                body.End();
                host.Serve(caller, path, form, answer => Answer(number, body => body.Int(answer.Status).Text(answer.Body)));
                break;
            }
            case RequestKind.Logout:
                foreach (var room in m_Rooms.Values.ToArray())
                    room.OnLogout();
                Close();
                break;
            default: throw new WireException("there is no such request");
        }
    }

    void Delete(uint number, string table, string[] keys) => host.Store.DeleteKeys(table, keys, (_, error) =>
    {
        if (error is null)
            Answer(number, _ => { });
        else
            Refuse(number, error);
    });

    void AnswerDocument(uint number, string table, StoredDocument? stored, BackendError? error)
    {
        if (error is not null)
        {
            Refuse(number, error);
            return;
        }
        Answer(number, body => body.Document(stored is null ? null : Access.Show(Account!, table, stored), true));
    }

    void AnswerDocuments(uint number, string table, IReadOnlyList<StoredDocument?>? stored, BackendError? error)
    {
        if (error is not null)
        {
            Refuse(number, error);
            return;
        }
        var body = new BodyWriter();
        body.Byte(0).Int(stored!.Count);
        foreach (var document in stored)
            body.Document(document is null ? null : Access.Show(Account!, table, document));
        var answer = body.ToFrame(FrameKind.Answer, number);
        if (answer.Length > Frame.MaxBody)
            Refuse(number, new BackendError(BackendErrorCode.TooLarge, "ask for less at once"));
        else
            SendAnswer(answer);
    }

    void Answer(uint number, Action<BodyWriter> write)
    {
        var body = new BodyWriter();
        body.Byte(0);
        write(body);
        SendAnswer(body.ToFrame(FrameKind.Answer, number));
    }

    void Refuse(uint number, BackendError error) =>
        SendAnswer(new BodyWriter().Byte((byte)(1 + (int)error.Code)).Text(error.Message).ToFrame(FrameKind.Answer, number));

    void SendAnswer(Frame answer)
    {
        if (m_Unanswered.Remove(answer.Number, out var size))
            inflow!.Leave(size);
        link.Send(answer);
    }

    public void SendToRoom(uint number, string type, params DocumentValue[] args) =>
        link.Send(new BodyWriter().Text(type).Values(args).ToFrame(FrameKind.RoomMessage, number));

    public void CloseRoom(uint number)
    {
        if (m_Rooms.Remove(number))
            link.Send(new Frame(FrameKind.CloseRoom, number, []));
    }

    public void OnBan(string userId, bool isBanned)
    {
        if (Account is not { IsPublic: false } account || account.UserId != userId)
            return;
        account.IsBanned = isBanned;
        if (isBanned)
            foreach (var room in m_Rooms.Values.ToArray())
                room.OnBan();
    }

    public void Close() => link.Close();

    public void OnClosed()
    {
        IsClosed = true;
        RoomLink[] rooms = [.. m_Rooms.Values];
        m_Rooms.Clear();
        foreach (var room in rooms)
            room.OnClosed();
    }
}
