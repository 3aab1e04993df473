using System.Globalization;
using NetWork;
using Quillmark.Documents;
using Season;

namespace Quillmark.Backend;

/// <summary>Keeps the rating table small, and what players write there within what they can have reached.</summary>
sealed class Ratings(Host host)
{
    /// <summary>Of rows that go at once: others' requests have their turn in between.</summary>
    const int Portion = 20;

    /// <summary>So many days of a player stay in each season, and so many are looked at.</summary>
    const int MaxDays = 2, MaxRows = 100;

    /// <summary>A player's row is written when his game comes to it: so many battles may count together.</summary>
    const int MaxBattles = 20;

    /// <summary>What 130 pupils win in their lessons of a day.</summary>
    const int HouseCrowns = 25_000;

    const int ArenaSlack = 100;

    static readonly TimeSpan s_Breath = TimeSpan.FromMilliseconds(20);

    TimeSpan? m_LastRun;

    /// <summary>Removes what is older than the season before this one; once an hour at most.</summary>
    public void Clean(Action<string[]> done)
    {
        if (host.Loop.Now - m_LastRun < TimeSpan.FromHours(1))
        {
            done([]);
            return;
        }
        m_LastRun = host.Loop.Now;
        Clean(0, done);
    }

    void Clean(int removed, Action<string[]> done) => host.Store.Ask(true, file =>
    {
        if (CurrentSeason(file) is not { } season)
            return 0;
        // The last one in which anybody has played stays: the clock may be years ahead.
        var last = file.FirstColumn(Tables.RatingComplex, "GlobalTop").LastOrDefault(known => known < season);
        // A row without a season is new, and not in this index.
        var old = file.FindKeys(Tables.RatingComplex, "GlobalTop", [], default, Math.Min(season - 2, last - 1), Portion);
        foreach (var key in old)
            file.Delete(Tables.RatingComplex, key);
        return old.Count;
    }, (count, error) =>
    {
        removed += count;
        if (count == Portion)
            host.Loop.Schedule(s_Breath, () => Clean(removed, done));
        else
            done([error?.Message ?? $"rows of past seasons removed: {removed}"]);
    });

    /// <summary>A new day of a player ends his third newest.</summary>
    public void EndDays(StoreFile file, string userId)
    {
        var present = CurrentSeason(file) ?? 0;
        var days = file.Keys(Tables.RatingComplex, userId + "_", userId + "`", MaxRows)
            .GroupBy(key => file.Load(Tables.RatingComplex, key)!.Read().Get("season", present));
        foreach (var key in days.SelectMany(season => season.OrderByDescending(key => DayOf(userId, key)).Skip(MaxDays)).ToArray())
            file.Delete(Tables.RatingComplex, key);
    }

    static int DayOf(string userId, string key) => int.TryParse(key.AsSpan(userId.Length + 1), CultureInfo.InvariantCulture, out var day) ? day : -1;

    /// <summary>Sets the season by this world's clock, and the rating to what others may see.</summary>
    public void Bound(StoreFile file, Account player, DocumentObject row)
    {
        if (CurrentSeason(file) is { } season && row.Contains("season") && row.Get("season", 0) != CurrentSeason(file, TimeSpan.FromMinutes(-10)))
            row["season"] = season;
        if (row.Contains("rating"))
            row["rating"] = Believe(file, player, row.Get("rating", 0));
    }

    /// <summary>
    /// A player's crowns as others see them: as many as he can have won since he came here, whatever he has brought along. All of
    /// a house together win no more than a large school.
    /// </summary>
    public int Believe(StoreFile file, Account player, int told)
    {
        told = Math.Max(0, told);
        if (file.Load(Accounts.Table, player.UserId)?.Read() is not { } account)
            return 0;
        var known = KnownOf(file, account, told);
        var rating = told;
        if (told > known && player.House.Length > 0)
        {
            var house = file.Load(Accounts.HouseTable, player.House)?.Read() ?? [];
            var crowns = (file.Load(Tables.Config, "matchmaking")?.Read().Get("max_pts_value", 0) is > 0 and var most ? most : 30) / 2;
            rating = known + Win(house, HouseCrowns, TimeSpan.FromDays(1) / HouseCrowns, Win(account, MaxBattles * crowns, HonestBattle.Shortest / crowns, told - known));
            if (rating > known)
                file.Put(Accounts.HouseTable, player.House, DocumentBinary.Write(house));
        }
        if (rating == account.Get("rating", -1))
            return rating;
        (account["rating"], account[Accounts.House]) = (rating, player.House);
        file.Put(Accounts.Table, player.UserId, DocumentBinary.Write(account));
        return rating;
    }

    /// <summary>Accounts of earlier versions don't say since when they are here: a player may have what a season begins with.</summary>
    static int KnownOf(StoreFile file, DocumentObject account, int told) => account.Get("rating", account.Contains(Accounts.Since) ? 0
        : Math.Min(told, file.Load(Tables.Config, "seasons")?.Read().Get("legendary_trophies_rating_clamp", 0) is > 0 and var first ? first : 4000));

    /// <summary>What his clan counts of him when he comes.</summary>
    public static int Find(StoreFile file, Account player, ISeasons seasons) => OfProfile(file, player.UserId, seasons) is var told && player.House.Length > 0
        && file.Load(Accounts.Table, player.UserId)?.Read() is { } account ? Math.Min(told, KnownOf(file, account, told)) : told;

    /// <summary>One crown each so often; who was away may win so many at once.</summary>
    int Win(DocumentObject winner, int most, TimeSpan each, int crowns)
    {
        var now = host.Loop.UtcNow;
        var since = winner.Get("rated", winner.Get(Accounts.Since, default(DateTime)));
        if (since > now || since < now - most * each)
            since = now - most * each;
        var won = (int)Math.Min(crowns, (now - since) / each);
        winner["rated"] = since + won * each;
        return won;
    }

    /// <summary>The strongest that a player can be taken for: whoever says that he is a beginner must also have been one here.</summary>
    public static int FindStrength(StoreFile file, string userId, ISeasons seasons) => Math.Max(OfProfile(file, userId, seasons),
        Math.Min(file.Load(Accounts.Table, userId)?.Read().Get("rating", 0) ?? 0, seasons.ClamRatingForNextSeason(int.MaxValue)));

    /// <summary>As he himself has stored them.</summary>
    public static int OfProfile(StoreFile file, string userId, ISeasons seasons) => file.Load(Tables.Users, userId)?.Read() is { } profile
        ? seasons.ClamRating(profile.Get("user_rating", 0), profile.Get("user_rating_season", -1)) : 0;

    /// <summary>Nobody fights far from where his rating puts him. One battle, and being let stay for a while, make the difference.</summary>
    public static int BoundArena(StoreFile file, string userId, int told)
    {
        var rating = file.Load(Accounts.Table, userId)?.Read().Get("rating", 0) ?? 0;
        var arenas = file.Load(Tables.Config, "arena")?.Read()["arenas"].Object ?? [];
        return Math.Clamp(told, ArenaOf(rating - ArenaSlack), ArenaOf(rating + ArenaSlack));

        int ArenaOf(int reached) => arenas.Where(arena => arena.Value.Object?.Get("rating", 0) <= reached)
            .Select(static arena => int.TryParse(arena.Key, CultureInfo.InvariantCulture, out var number) ? number : 0).DefaultIfEmpty().Max();
    }

    int? CurrentSeason(StoreFile file, TimeSpan offset = default) =>
        CurrentSeason(file.Load(Tables.Config, "seasons")?.Read(), host.PlayersNow + offset);

    /// <summary>None when the seasons are not known.</summary>
    internal static int? CurrentSeason(DocumentObject? seasons, DateTime now)
    {
        int? current = null;
        var latest = DateTime.MinValue;
        foreach ((var number, var season) in seasons?["seasons"].Object ?? [])
            if (int.TryParse(number, out var index) && DateTime.TryParseExact(season.Object?.Get("data_start_utc", ""), "yyyy.MM.dd HH.mm.ss",
                    CultureInfo.InvariantCulture, DateTimeStyles.None, out var start) && start <= now && start >= latest)
                (current, latest) = (index, start);
        return current;
    }
}
