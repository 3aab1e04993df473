using NetWork;

namespace Quillmark.Backend;

/// <summary>The room of one user: his requests to the host, and the invites that friends bring.</summary>
sealed class LobbyRoom : HostedRoom
{
    /// <summary>Takes a request and answers it, now or later; a request may come twice.</summary>
    delegate void Worker(LobbyRoom room, RoomPlayer owner, NetMessage request, Action<NetMessage> answer);

    static readonly Dictionary<eLobbyWorkerKey, Worker> s_Workers = new()
    {
        [eLobbyWorkerKey.TIME] = (room, _, _, answer) =>
        {
            Msg<LobbyTimeWorker.eKey> time = new();
            time.Set(LobbyTimeWorker.eKey.TIME_STAMP, (room.Host.Loop.UtcNow + room.Host.Settings.TimeOffset).Ticks);
            answer(time);
        },
        [eLobbyWorkerKey.REMOVE_ME] = (_, _, _, answer) =>
        {
            Msg<RemoveMeWorker.eKey> refusal = new();
            refusal.Set(RemoveMeWorker.eKey.RESULT, false);
            answer(refusal);
        },
        [eLobbyWorkerKey.CLIENT_IP] = (_, owner, _, answer) =>
        {
            Msg<LobbyClientIpWorker.eKey> address = new();
            address.Set(LobbyClientIpWorker.eKey.CLIENT_IP, owner.GetIpAddress());
            answer(address);
        },
        [eLobbyWorkerKey.RATING_CLEANER] = (room, _, _, answer) => room.Host.Ratings.Clean(lines =>
        {
            Msg<LobbyRatingCleanerWorker.eKey> report = new();
            var array = report.CreateNetArray(LobbyRatingCleanerWorker.eKey.RESULT_MESSAGE_ARRAY);
            foreach (var line in lines)
                array.Add(line);
            answer(report);
        }),
        [eLobbyWorkerKey.PURCHASE] = (room, owner, request, answer) =>
            room.Host.Billing.Validate(owner.UserId, request.To<LobbyPurchaseWorker.eKey>().GetNetMessage(LobbyPurchaseWorker.eKey.PURCHASE), (result, number) =>
            {
                Msg<LobbyPurchaseWorker.eKey> verdict = new();
                verdict.Set(LobbyPurchaseWorker.eKey.PURCHASE_RESULT, result);
                verdict.Set(LobbyPurchaseWorker.eKey.TRANSACTION_ID, number);
                answer(verdict);
            }),
        [eLobbyWorkerKey.SET_WATCH_BATTLE_WORKER] = (room, _, request, _) =>
        {
            var state = request.To<LobbySetWatchBattleWorker.eKey>();
            var isInBattle = state.GetBool(LobbySetWatchBattleWorker.eKey.IS_BATTLE_PROCCES);
            var data = isInBattle ? state.GetString(LobbySetWatchBattleWorker.eKey.META_DATA) : "";
            room.Data["watch_data"] = data.Length <= RoomDirectory.MaxData ? data : "";
        },
    };

    /// <summary>Whatever its client publishes, the room tells whose it is.</summary>
    public LobbyRoom(Host host, string ownerId) : base(host, ownerId, RoomTypes.Lobby) => Data["user_id"] = ownerId;

    bool IsOwner(RoomPlayer player) => player.UserId == Id;

    protected override void OnMessage(RoomPlayer player, NetMessage message)
    {
        if (!IsOwner(player))
        {
            Drop(player, "invites are not served yet");
            return;
        }
        if (new LobbyDataPackage(message).pr_Worker is not { } part)
            return;
        var requests = part.To<eLobbyWorkerKey>();
        var isAny = false;
        foreach ((var kind, var worker) in s_Workers)
            if (requests.TryGet(kind, out NetMessage? request))
            {
                isAny = true;
                worker(this, player, request, answer =>
                {
                    Msg<eLobbyWorkerKey> answers = new();
                    answers.Set(kind, answer);
                    player.SendMessage(new LobbyDataPackage { pr_Worker = answers }.Serialize());
                });
            }
        if (!isAny)
            Drop(player, "an unknown request");
    }

    protected override void OnGone(RoomPlayer player)
    {
        if (IsOwner(player))
            End();
    }
}
