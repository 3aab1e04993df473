using NetWork;
using Quillmark.Backend;
using Quillmark.Engine;

namespace Quillmark.Desktop;

/// <summary>The game brings its own backend: a world for each environment, opened when the network first asks for it.</summary>
static class Worlds
{
    public static void Use() => PIONetwork.NetConfig.OpenBackend = environment =>
    {
        var world = World.Open(new()
        {
            Folder = HostSettings.FindFolder(environment.ToString().ToLowerInvariant()),
            Content = Folders.Content,
            GameId = PIONetwork.NetConfig.GetServerName(environment),
            IsDev = environment == PIONetwork.NetConfig.eEnvironment.DEV,
        });
        App.Quitting += world.Dispose;
        return new(world.Backend, world.RegistrationSecret);
    };
}
