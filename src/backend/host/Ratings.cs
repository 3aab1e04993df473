using System.Globalization;
using NetWork;
using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>Keeps the rating table small.</summary>
sealed class Ratings(Host host)
{
    TimeSpan? m_LastRun;

    /// <summary>Keeps this season and the one before, and of each the two newest days of a player; once an hour at most.</summary>
    public void Clean(Action<string[]> done)
    {
        if (host.Loop.Now - m_LastRun < TimeSpan.FromHours(1))
        {
            done([]);
            return;
        }
        m_LastRun = host.Loop.Now;
        var now = host.Loop.UtcNow;
        host.Store.Ask(true, file =>
        {
            var season = CurrentSeason(file.Load(Tables.Config, "seasons")?.Read(), now);
            var rows = file.Keys(Tables.RatingComplex).Select(key => (Key: key, Row: file.Load(Tables.RatingComplex, key)!.Read()))
                .Select(row => (row.Key, Owner: Access.OwnerOf(Tables.RatingComplex, row.Key), Season: row.Row.Get("season", 0), Day: row.Row.Get("day", 0))).ToArray();
            string[] old = [.. rows.Where(row => row.Season < season - 1).Select(row => row.Key)];
            string[] doubled = [.. rows.Where(row => !(row.Season < season - 1)).GroupBy(row => (row.Owner, row.Season))
                .SelectMany(days => days.OrderByDescending(row => row.Day).Skip(2)).Select(row => row.Key)];
            foreach (var key in old.Concat(doubled))
                file.Delete(Tables.RatingComplex, key);
            return new[] { $"rows of past seasons removed: {old.Length}", $"rows of past days removed: {doubled.Length}" };
        }, (lines, error) => done(lines ?? [error!.Message]));
    }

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
