using System.Globalization;
using NetWork;
using Quillmark.Documents;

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

    /// <summary>
    /// Sets the season by this world's clock, and lets the rating rise by no more than the battles since can have brought. A
    /// player may begin with what a season may begin with: nobody here knows where he has played before.
    /// </summary>
    public void Bound(StoreFile file, string userId, DocumentObject row)
    {
        if (CurrentSeason(file) is { } season && row.Contains("season") && row.Get("season", 0) != CurrentSeason(file, TimeSpan.FromMinutes(-10)))
            row["season"] = season;
        if (!row.Contains("rating") || file.Load(Accounts.Table, userId)?.Read() is not { } account)
            return;
        double crowns = file.Load(Tables.Config, "matchmaking")?.Read().Get("max_pts_value", 0) is > 0 and var most ? most : 30;
        var now = host.Loop.UtcNow;
        var (told, since) = (Math.Max(0, row.Get("rating", 0)), account.Get("rated", default(DateTime)));
        if (since > now || since < now - MaxBattles * HonestBattle.Shortest)
            since = now - MaxBattles * HonestBattle.Shortest;
        var known = account.Get("rating", -1);
        if (known < 0)
            known = Math.Min(told, file.Load(Tables.Config, "seasons")?.Read().Get("legendary_trophies_rating_clamp", 0) is > 0 and var first ? first : 4000);
        var rating = Math.Min(told, known + (int)((now - since) / HonestBattle.Shortest * crowns));
        row["rating"] = rating;
        if (rating == account.Get("rating", -1))
            return;
        account["rating"] = rating;
        account["rated"] = since + Math.Max(0, rating - known) / crowns * HonestBattle.Shortest;
        file.Put(Accounts.Table, userId, DocumentBinary.Write(account));
    }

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
