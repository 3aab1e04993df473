using Quillmark.Engine;
using Quillmark.Tests.Client.Starting;

namespace Quillmark.Tests.Client.Inbox;

public sealed class LetterRewardTests
{
    /// <summary>The game ends between the press and the arrival of the gift, or just before the press.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(10)]
    [InlineData(60)]
    public void AGiftComesOnceWhereverTheGameEnds(int frames)
    {
        using var game = new StartedGame(hasLetters: true);
        game.RunTo("MainMenu");
        Expect.Null(InboxMessagesLoader.Inst!.GetActiveMessages().FirstOrDefault());
        game.Kill();
        game.RunTo("MainMenu");
        var before = Wealth();
        if (frames >= 0)
            Take();
        game.Run(frames);
        game.Kill();
        game.RunTo("MainMenu");
        if (Wealth() == before)
            Take();
        var after = Wealth();
        Expect.True(after.Gold >= before.Gold + 300 && after.Crystals >= before.Crystals + 15 && after.Cards > before.Cards);
        game.Run(10);
        game.Kill();
        game.RunTo("MainMenu");
        game.Run(120);
        Expect.Equal((after, false), (Wealth(), InboxMessagesLoader.Inst!.GetInboxMessages().Any(static message => message.pr_Id == "welcome")));

        (int Gold, int Crystals, int Cards) Wealth() =>
            (game.Profile.pr_Currency.pr_Gold.pr_Value, game.Profile.pr_Currency.pr_Crystal.pr_Value, game.Profile.pr_Card.pr_Cards.Sum(static c => c.pr_Count.pr_Value));

        void Take()
        {
            game.RunUntil(static () => Scenes.FindComponent<InboxMessageWindow>() is not null && InputLock.IsGuiEnabled());
            game.Run(60);
            var take = Scenes.FindComponent<InboxMessageWindow>()!.m_Container.Find("Take")!;
            Pointer.Click(take);
            var taken = Wealth();
            Pointer.Click(take);
            Expect.Equal(taken, Wealth());
        }
    }
}
