using GameModel;
using static GameModel.eMovingCardPotentialResult;

namespace Quillmark.Tests.Client.Tutorials;

public sealed class TutorialHintTests
{
    [Fact]
    public void TutorialFingerPrefersToShowAnAttack()
    {
        sPossibleMove[] moves = [new(new(0, 0), eDir.UP, SIMPLE_MOVE, null), new(new(1, 0), eDir.LEFT, INTERACT_WITH_SELF_CARD, null), new(new(2, 0), eDir.DOWN, ENEMY_CARD, new(2, 3))];
        Expect.Equal(moves[2], TutorialsMovesForFinger.GetMoveForFinger(moves));
        Expect.Equal(moves[0], TutorialsMovesForFinger.GetMoveForFinger(moves[..2]));
        Expect.Null(TutorialsMovesForFinger.GetMoveForFinger([]));
        Expect.Equal(moves[1], TutorialsMovesForFinger.GetMoveForFinger(moves, 1, 0, eDir.LEFT));
        Expect.Null(TutorialsMovesForFinger.GetMoveForFinger(moves, 1, 0, eDir.UP));
    }

    [Fact]
    public void HintCardIgnoresEarlyTapsAndUnlocksInputWhenClosed()
    {
        using var host = new HeadlessHost();
        Templates.AddFrom(typeof(Quillmark.Client.TitlePicture).Assembly);
        Templates.Copy("InputLock")!.KeepAlive();
        var closed = 0;
        Show();
        host.Run(50);
        Tap();
        Expect.True(InputLock.IsGuiLockWith("TUTORIAL_FUSE"));
        host.Run(20);
        // A tap does not close the card while a dialog is open above it.
        QuitBattleDialog.Open(true);
        host.Run(2);
        Tap();
        Expect.Equal(0, closed);
        SystemDialog.Inst!.Object.Destroy();
        host.Run(2);
        Tap();
        Tap();
        Expect.Equal((1, false), (closed, InputLock.IsGuiLockWith("TUTORIAL_FUSE")));

        // If the battle ends while the card is open, the input is unlocked.
        Show().Destroy();
        host.Run();
        Expect.Equal((1, false), (closed, InputLock.IsGuiLockWith("TUTORIAL_FUSE")));

        SceneObject Show()
        {
            var card = Templates.Copy<TutorialFuse>("TutorialFuse")!;
            card.Init(new("Place"), () => closed++);
            return card.Object;
        }

        void Tap()
        {
            host.Press(new(100, 100));
            host.Release();
            host.Run(2);
        }
    }
}
