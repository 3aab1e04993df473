using NetWork;
using Quillmark.Engine;

namespace Quillmark.Tests.Client.Starting;

public sealed class ConnectionTests
{
    static bool IsIconShown => Scenes.FindObject("NoConnectionIcon")!.Find("Icon")!.ActiveInTree;

    [Fact]
    public void A_lost_connection_is_shown_after_a_while_and_forgotten_when_it_is_back()
    {
        using var game = new StartedGame();
        game.RunTo("MainMenu");
        var lobby = NetWork.Net.GetInst()!.GetRooms()[^1].pr_RoomId;
        game.Backend.Faults.SilentRooms.Add(lobby);
        game.RunUntil(() => InputLock.IsGuiLockWith("NoConnectionIcon"), 60);
        Expect.False(IsIconShown);
        game.RunUntil(() => IsIconShown, 4.1);
        game.Backend.Faults.SilentRooms.Clear();
        game.RunUntil(() => !IsIconShown, 60);
        Expect.Empty(InputLock.Describe());
        Expect.Equal(eNetworkState.CONNECTED, NetWork.Net.GetInst()!.GetState());
    }
}
