using System.Globalization;
using System.Net;
using Quillmark.Backend;

const string Usage = """
    usage: quillmark-server [--world FOLDER] [--content FOLDER] [--listen ADDRESS] [--port PORT] [--dev]
    Commands while it runs: ban USER, unban USER, close, open, quit.
    """;

var world = HostSettings.FindFolder("prod");
string? content = null;
var address = IPAddress.Loopback;
var port = 0;
var isDev = false;

for (var i = 0; i < args.Length; i++)
{
    var value = i + 1 < args.Length ? args[i + 1] : "";
    switch (args[i])
    {
        case "--world" when value != "": world = value; i++; break;
        case "--content" when value != "": content = value; i++; break;
        case "--listen" when IPAddress.TryParse(value, out var given): address = given; i++; break;
        case "--port" when int.TryParse(value, CultureInfo.InvariantCulture, out port) && port is >= 0 and <= 65535: i++; break;
        case "--dev": isDev = true; break;
        default:
            Console.Error.WriteLine(Usage);
            return 2;
    }
}

try
{
    content ??= HostSettings.FindContent();
    using var host = World.OpenHost(new HostSettings { Folder = world, Content = content, IsDev = isDev }, address, port);
    Console.WriteLine($"listening on {address}:{host.Port}, world {world}");
    using var isEnding = new ManualResetEventSlim();
    Console.CancelKeyPress += (_, key) =>
    {
        key.Cancel = true;
        isEnding.Set();
    };
    using var onEnd = System.Runtime.InteropServices.PosixSignalRegistration.Create(System.Runtime.InteropServices.PosixSignal.SIGTERM, signal =>
    {
        signal.Cancel = true;
        isEnding.Set();
    });
    new Thread(() =>
    {
        // Without a console it runs until it is told to end.
        while (Console.ReadLine() is { } line)
            switch (line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                case ["ban", var user]: host.Ban(user, true); break;
                case ["unban", var user]: host.Ban(user, false); break;
                case ["close"]: host.SetOpen(false); break;
                case ["open"]: host.SetOpen(true); break;
                case ["quit"]: isEnding.Set(); return;
                case []: break;
                default: Console.Error.WriteLine(Usage); break;
            }
    }) { IsBackground = true }.Start();
    isEnding.Wait();
    return 0;
}
catch (Exception fault) when (fault is IOException or InvalidDataException or System.Net.Sockets.SocketException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}
