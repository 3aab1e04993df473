using System.Diagnostics;
using System.Globalization;
using ProfConfig;
using Quillmark.Backend;

namespace Quillmark.Benchmarks;

/// <summary>
/// A server with many players on it, some of them in battles. Arguments: how many players, how many battles at once, and
/// "open" for links that are not secured.
/// </summary>
static class CrowdBenchmark
{
    static readonly TimeSpan s_Start = TimeSpan.FromSeconds(15), s_Time = TimeSpan.FromSeconds(40);

    public static void Run(string[] args)
    {
        var players = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : 500;
        var battles = args.Length > 1 ? int.Parse(args[1], CultureInfo.InvariantCulture) : 100;
        var folder = Directory.CreateTempSubdirectory("quillmark").FullName;
        var joinFile = Path.Combine(folder, "join.json");
        // The second address counts as another machine's.
        var address = args is [.., "open"] ? "127.0.0.1" : "127.0.0.2";
        using var server = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "quillmark-server.dll"),
            "--world", Path.Combine(folder, "world"), "--listen", address, "--write-join", joinFile]) { RedirectStandardOutput = true, RedirectStandardInput = true })!;
        try
        {
            _ = server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("the server did not start");
            Measure(server, JoinFile.Read(joinFile), players, battles);
        }
        finally
        {
            server.StandardInput.WriteLine("quit");
            server.WaitForExit();
            Directory.Delete(folder, true);
        }
    }

    static void Measure(Process server, JoinFile host, int players, int battles)
    {
        var config = new ConfFolder(Path.Combine(AppContext.BaseDirectory, "config")).LoadAll();
        var trips = new List<double>();
        var crowd = new List<CrowdPlayer>();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < players; i++)
            crowd.Add(new(host, $"device{i}", config, new(i), trips));
        RunUntil(() => crowd.TrueForAll(static player => player.IsThere));
        Console.WriteLine($"{players} players were there after {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s, in which the server worked {Work(server):0.0} s");

        foreach (var player in crowd[..(battles * 2)])
            player.Seek();
        RunUntil(() => crowd.Count(static player => player.IsFighting) == battles * 2);
        RunFor(s_Start);
        trips.Clear();
        using var bare = new BareSocket();
        var noise = bare.Sample(s_Time);
        var (work, rooms) = (Work(server), RoomWork(server));
        var seconds = RunFor(s_Time);
        server.Refresh();
        Console.WriteLine($"{battles} battles made {trips.Count / seconds:0.0} moves a second");
        Console.WriteLine($"the server took {(Work(server) - work) / seconds:0.0%} of a processor and {server.WorkingSet64 / 1048576.0:0} MB");
        if (RoomWork(server) is { } now && rooms is { } before)
            Console.WriteLine($"the thread that runs all rooms was busy {(now - before) / seconds:0.0%} of the time");
        Console.WriteLine($"a byte over a bare socket took {Describe(noise.Result)} in the same seconds");
        Console.WriteLine($"crowd: a move there and back takes {Describe(trips)}");
        foreach (var player in crowd)
            player.Dispose();

        double RunFor(TimeSpan time)
        {
            var since = Stopwatch.GetTimestamp();
            RunUntil(() => Stopwatch.GetElapsedTime(since) >= time);
            return Stopwatch.GetElapsedTime(since).TotalSeconds;
        }

        void RunUntil(Func<bool> isDone)
        {
            while (!isDone())
            {
                foreach (var player in crowd)
                    player.Frame();
                Thread.Sleep(0);
            }
        }
    }

    static string Describe(List<double> trips)
    {
        trips.Sort();
        return $"{At(0.5):0.0} ms at the median and {At(0.99):0.0} ms at the 99th percentile";

        double At(double part) => trips[(int)(trips.Count * part)];
    }

    static double Work(Process server)
    {
        server.Refresh();
        return server.TotalProcessorTime.TotalSeconds;
    }

    /// <summary>Where the system tells threads by their names.</summary>
    static double? RoomWork(Process server)
    {
        if (!OperatingSystem.IsLinux())
            return null;
        foreach (ProcessThread thread in server.Threads)
            if (File.ReadAllText($"/proc/{server.Id}/task/{thread.Id}/comm").Trim() == "rooms")
                return thread.TotalProcessorTime.TotalSeconds;
        return null;
    }
}
