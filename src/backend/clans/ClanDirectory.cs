using System.Security.Cryptography;
using System.Text;
using Clans;
using NetWork;
using ProfEvents;
using Quillmark.Documents;
using Prof;
using Season;

namespace Quillmark.Backend;

/// <summary>All clans of the world: who is in which, how one is founded, and the contracts of invitations.</summary>
sealed class ClanDirectory(Host host) : ICounterTimeStamp
{
    public const string ContractTable = "contracts";

    /// <summary>In a user's account.</summary>
    const string CLAN = "clan_id";

    const string Letters = "abcdefghijklmnopqrstuvwxyz234567";
    const int MAX_NAME = 32, MAX_DESCRIPTION = 300;

    static readonly TimeSpan s_ContractLife = TimeSpan.FromDays(7), s_RenewTime = TimeSpan.FromHours(1), s_Pause = TimeSpan.FromSeconds(0.3);

    public DateTime pr_TimeStamp => host.Loop.UtcNow + host.Settings.TimeOffset;
    public event Action? ev_OnUpdate_sec { add { } remove { } }

    public ISeasons Seasons => new Seasons(this, host.Config.pr_SeasonConfig);

    /// <summary>Null for a request that gets no clan. The same request again gets the same one.</summary>
    public void Create(Account founder, IClanCreateRequest request, Action<IClanHeaderResponse?> done)
    {
        var name = request.pr_ClanName.Trim();
        if (name.Length is 0 or > MAX_NAME || name.Any(char.IsControl) || request.pr_ClanDescription.Length > MAX_DESCRIPTION || request.pr_ClanType is < 0 or >= eClanType._END)
        {
            done(null);
            return;
        }
        var seasons = Seasons;
        var userId = founder.UserId;
        host.Store.Ask<DocumentObject?>(true, file =>
        {
            var account = file.Load(Accounts.Table, userId)?.Read() ?? [];
            if (account.Get(CLAN, "") is { Length: > 0 } known && file.Load(Tables.ClansRating, known)?.Read() is { } rating)
                return rating.Get("name", "") == name && rating.Get("founder", "") == userId ? rating : null;
            string id, tag;
            do
                id = "c" + RandomNumberGenerator.GetString(Letters, 12);
            while (file.Load(Tables.ClansRating, id) is not null);
            do
                tag = RandomNumberGenerator.GetHexString(8);
            while (file.LoadRange(Tables.ClansRating, "PublicId", [tag], default, default, 1).Count > 0);
            DocumentObject made = new() { { "founder", userId } };
            var clan = Open(id, made, [], [], seasons);
            clan.Rating.Create(new ClanCreateRequest(request.pr_Chief, name, request.pr_ClanDescription, request.pr_ClanType, request.pr_ClanIcon,
                Math.Max(request.pr_MinRatingForEnter, 0), request.pr_Country), id, tag);
            clan.Users.pr_Description = request.pr_ClanDescription;
            clan.Put(clan.NewMember(userId, request.pr_Chief, eClanMemberRole.CHIEF));
            foreach (var (table, key, body) in clan.Write())
                file.Put(table, key, body);
            account[CLAN] = id;
            file.Put(Accounts.Table, userId, DocumentBinary.Write(account));
            return made;
        }, (made, _) =>
        {
            if (made is null)
            {
                done(null);
                return;
            }
            var header = new ClansRatingData(new PIODataObject(made), seasons, false).pr_ClanHeaderResponse;
            // For a game that ends before it has the answer.
            host.Mailboxes.Write(userId, new JoinToClanResultEvent(header, request.pr_Chief, true, pr_TimeStamp), static () => { });
            done(header);
        });
    }

    /// <summary>Ratings shrink when a season begins: clans that nobody visits must be found all the same.</summary>
    public void Renew()
    {
        var season = Seasons.pr_Season;
        host.Store.Ask(false, file => file.Keys(Tables.ClansRating).Where(id => file.Load(Tables.ClansRating, id)!.Read().Get("season", 0) != season).ToArray(), (ids, _) =>
        {
            foreach (var id in ids ?? [])
                if (host.Rooms.Get(id) is null)
                    Load(id, clan =>
                    {
                        clan?.UpdateRating();
                        if (clan is not null && host.Rooms.Get(id) is null)
                            Save(clan, null, null, static _ => { });
                    });
        });
        host.Loop.Schedule(s_RenewTime, Renew);
    }

    Clan Open(string id, DocumentObject rating, DocumentObject users, DocumentObject chain, ISeasons seasons) => new(id, rating, users, chain, host.Config, seasons, () => pr_TimeStamp);

    /// <summary>Null when there is no such clan.</summary>
    public void Load(string id, Action<Clan?> done) => host.Store.Ask(false, file => file.Load(Tables.ClansRating, id)?.Read() is not { } rating ? null
        : (Tuple<DocumentObject, DocumentObject, DocumentObject>)new(rating, file.Load(Tables.ClansUsers, id)?.Read() ?? [], file.Load(Clan.ChainTable, id)?.Read() ?? []),
        (found, _) => done(found is null ? null : Open(id, found.Item1, found.Item2, found.Item3, Seasons)));

    /// <summary>All of a clan at once, and with it who came in or went.</summary>
    public void Save(Clan clan, string? joined, string? left, Action<bool> done)
    {
        var tables = clan.Write();
        var isOver = clan.Users.pr_UsersCount == 0;
        host.Store.Ask(true, file =>
        {
            if (joined is not null)
            {
                var account = file.Load(Accounts.Table, joined)?.Read() ?? [];
                // He may have gone elsewhere in the same moment.
                if (account.Get(CLAN, "") is { Length: > 0 } other && other != clan.Id && file.Load(Tables.ClansRating, other) is not null)
                    return false;
                account[CLAN] = clan.Id;
                file.Put(Accounts.Table, joined, DocumentBinary.Write(account));
            }
            if (left is not null && file.Load(Accounts.Table, left)?.Read() is { } leaver && leaver.Get(CLAN, "") == clan.Id)
            {
                leaver.Remove(CLAN);
                file.Put(Accounts.Table, left, DocumentBinary.Write(leaver));
            }
            foreach (var (table, key, body) in tables)
                if (isOver)
                    file.Delete(table, key);
                else
                    file.Put(table, key, body);
            return true;
        }, (isDone, error) =>
        {
            // Nobody is told of what is not stored.
            if (error is null)
                done(isDone);
            else
                host.Loop.Schedule(s_Pause, () => Save(clan, joined, left, done));
        });
    }

    public void Invite(Clan clan, IClanUser inviter, string userId)
    {
        var contract = RandomNumberGenerator.GetHexString(32);
        var until = host.Loop.UtcNow + s_ContractLife;
        host.Store.Ask(true, file =>
        {
            file.Put(ContractTable, Hash(contract), DocumentBinary.Write(new() { { "clan", clan.Id }, { "user", userId }, { "until", until } }));
            return true;
        }, (isDone, _) =>
        {
            if (isDone)
                host.Mailboxes.Write(userId, new InviteToClanEvent(clan.Header, inviter, contract, clan.Now), static () => { });
        });
    }

    /// <summary>A contract serves once, and only the one who was invited.</summary>
    public void UseContract(string contract, string clanId, string userId, Action<bool> done)
    {
        var now = host.Loop.UtcNow;
        host.Store.Ask(true, file =>
        {
            if (file.Load(ContractTable, Hash(contract))?.Read() is not { } known || known.Get("clan", "") != clanId || known.Get("user", "") != userId)
                return false;
            file.Delete(ContractTable, Hash(contract));
            return known.Get("until", default(DateTime)) > now;
        }, (isGood, _) => done(isGood));
    }

    static string Hash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
