using System.Diagnostics;
using NetWork;
using Quillmark.Backend;

namespace Quillmark.Tests.Client.Net;

public class SocketStartTests
{
    [Fact]
    public void GameConnectsOverASocketAndSavesOnExit()
    {
        var folder = Directory.CreateTempSubdirectory("quillmark").FullName;
        var settings = new HostSettings { Folder = folder, Content = Folders.Content };
        World first = World.Open(settings), second = World.Open(settings);
        using var engine = new HeadlessHost(utcNow: DateTime.UtcNow);
        try
        {
            PIONetwork.NetConfig.Reset();
            PIONetwork.NetConfig.OpenBackend = _ => new BackendEntry(second.Backend, second.RegistrationSecret);
            var network = new SceneObject("network").Add<PIONetwork>();
            (string User, string Code)? identity = null;
            NetWork.Net.CreateOrGetInternalUserId((_, userId, _, code) => identity = (userId, code));
            RunUntil(() => identity is not null);
            network.ConnectOrReconnect(identity!.Value.User, identity.Value.Code, null);
            RunUntil(() => network.GetState() == eNetworkState.CONNECTED);
            IDataObject? profile = null, record = null;
            network.LoadOrCreateDataObject(Tables.USERS, identity.Value.User, true, obj => profile = obj);
            network.LoadDataObject(network.GetConfigTableName(), "battle", false, (_, obj) => record = obj);
            RunUntil(() => profile is not null && record is not null);
            var isSaved = false;
            profile!.Add("gold", 5);
            profile.Save(_ => { }, true);
            profile.Add("gold", 6);
            profile.Save(isSuccess => isSaved = isSuccess, true);
            second.Dispose();
            Expect.True(isSaved);
        }
        finally
        {
            PIONetwork.NetConfig.Reset();
            first.Dispose();
            Directory.Delete(folder, true);
        }

        void RunUntil(Func<bool> isDone)
        {
            for (var start = Stopwatch.GetTimestamp(); !isDone(); Thread.Sleep(1))
            {
                engine.Run(1, 0.001);
                Expect.True(Stopwatch.GetElapsedTime(start).TotalSeconds < 90, "it did not happen in time");
            }
        }
    }
}
