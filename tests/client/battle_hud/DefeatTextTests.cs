using Quillmark.Tests.Client.Ui;
using static ProfEvents.BattleComplateEvent;

namespace Quillmark.Tests.Client.BattleHud;

public sealed class DefeatTextTests : MenuTest
{
    const string NOBODY_SAW_IT = "Nobody saw it";

    public DefeatTextTests() : base(768, 1024) { }

    /// <summary>Tells the result window whether the battle was watched, and that the player can't close the window yet.</summary>
    sealed class CloseState(GameObservers spectators) : IFinalFightWindowCloseState
    {
        public bool pr_IsCloseAvailable => false;
        public bool pr_WasWatched => spectators.pr_WasWatched;
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void DefeatTextSaysNobodySawItOnlyIfThereWereNoSpectators(int spectators, bool isShown)
    {
        var watching = new GameObservers();
        watching.SetObserversCount(spectators);
        // Spectators who have left before the end count as well.
        watching.SetObserversCount(0);
        HashSet<string> texts = [];
        for (var i = 0; i < 100; i++)
        {
            var window = Templates.Copy<FinalFightWindow>("FinalFightWindow")!;
            window.Init(null, new(false, FinalFightWindow.eState.LOSE, 1, 8, "", "", new BattleFinalReward(eBattleState.LOSING, 1, 1000, false, "", 1), null, null, null, null),
                null, new CloseState(watching), FinalFightWindow.eRoomState.NORMAL, null);
            texts.Add(window.Object.FindBelow("Comfort")!.Get<Label>()!.Text);
            window.Object.Destroy();
            m_Host.Run();
        }
        Expect.Equal((isShown ? 4 : 3, isShown), (texts.Count, texts.Any(static text => text.StartsWith(NOBODY_SAW_IT, StringComparison.Ordinal))));
    }
}
